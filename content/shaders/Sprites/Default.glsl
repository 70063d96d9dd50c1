// Pictures, plain meshes and lines.
#property color _Color = 1 1 1 1
#property texture _MainTex = white

#vertex
// Once for each corner, since pixels are many.
void place() { tint *= _Color; }

#fragment
vec4 paint()
{
    return _MainTex(uv) * tint;
}
