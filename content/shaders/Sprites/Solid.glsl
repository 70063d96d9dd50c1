// A picture that replaces everything behind it, even where it is transparent
#blend replace
#property color _Color = 1 1 1 1
#property texture _MainTex = white

vec4 paint()
{
    return _MainTex(uv) * tint * _Color;
}
