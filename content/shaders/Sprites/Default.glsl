// Draws pictures, plain meshes and lines.
#property color _Color = 1 1 1 1
#property texture _MainTex = white

#vertex
// Multiply here, because there are far fewer vertices than pixels.
void place() { tint *= _Color; }

#fragment
vec4 paint()
{
    return _MainTex(uv) * tint;
}
