// A figure that turns into light. The alpha of _Glow says how much of its own colours the light replaces.
#property color _Color = 1 1 1 1
#property color _Glow = 0 0 0 0
#property texture _MainTex = white

vec4 paint()
{
    vec4 c = _MainTex(uv) * tint * _Color;
    return vec4(c.rgb * (1.0 - _Glow.a) + _Glow.rgb * c.a, c.a);
}
