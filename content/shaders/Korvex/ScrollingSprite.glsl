// A repeated picture that scrolls along its line or sprite, either with _Time0 or by _ScrollX and _ScrollY
#property color _Color = 1 1 1 1
#property vec4 _ScrollSpeed = -0.4 0 0 0
#property float _Time0 = 0
#property float _ScrollX = 0
#property float _ScrollY = 0
#property texture _MainTex = white repeat

vec4 paint()
{
    return _MainTex(uv + _ScrollSpeed.xy * _Time0 + vec2(_ScrollX, _ScrollY)) * tint * _Color;
}
