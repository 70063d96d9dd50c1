// Outlined in ink, like a comic.
#property float Thickness = 1 from 0.5 to 4
#property texture _MainTex = white
#include Parts/Look
#include Parts/Edges

vec4 paint()
{
    vec4 c = _MainTex(uv);
    return vec4(c.rgb * (1.0 - smoothstep(0.22, 0.6, brightness(edges(uv, 1.6 * Thickness)))), c.a);
}
