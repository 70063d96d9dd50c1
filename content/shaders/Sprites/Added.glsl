// A picture that adds its light to what is behind it.
#blend add
#property color _Color = 1 1 1 1
#property texture _MainTex = white

vec4 paint()
{
    return _MainTex(uv) * tint * _Color;
}
