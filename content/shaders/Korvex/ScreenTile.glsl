// Repeats the whole picture side by side.
#property float _TileX = 1
#property float _TileY = 1
#property vec4 _ScreenResolution = 1280 720 0 0
#property texture _MainTex = black repeat

vec4 paint()
{
    return _MainTex(uv * vec2(_TileX, _TileY));
}
