// A picture that covers all behind it, also where it is clear.
#blend replace
#property color _Color = 1 1 1 1
#property texture _MainTex = white

vec4 paint()
{
    return _MainTex(uv) * tint * _Color;
}
