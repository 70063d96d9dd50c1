// Draws pictures, plain meshes and lines.
#property color _Color = 1 1 1 1
#property texture _MainTex = white

#vertex
// Multiply here, because there are far fewer vertices than pixels.
void place() { tint *= _Color; }

#fragment
#include Parts/Visible

vec4 paint()
{
    return visible(_MainTex(uv) * tint);
}
