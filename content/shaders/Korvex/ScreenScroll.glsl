// Moves the whole picture right and up. What leaves on one side reappears on the other.
#property float _OffsetX = 0
#property float _OffsetY = 0
#property vec4 _ScreenResolution = 1280 720 0 0
#property texture _MainTex = black repeat

vec4 paint()
{
    return _MainTex(uv - vec2(_OffsetX, _OffsetY));
}
