// Pictures, plain meshes and lines.
#property color _Color = 1 1 1 1
#property texture _MainTex = white

vec4 paint()
{
    return _MainTex(uv) * tint * _Color;
}
