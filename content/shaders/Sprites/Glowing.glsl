// A figure that begins to glow: light floods its picture as far as the alpha of the light says.
#property color _Color = 1 1 1 1
#property color _Glow = 0 0 0 0
#property texture _MainTex = white

vec4 paint()
{
    vec4 c = _MainTex(uv) * tint * _Color;
    return vec4(c.rgb * (1.0 - _Glow.a) + _Glow.rgb * c.a, c.a);
}
