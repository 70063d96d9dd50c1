// A wall of lamps, each as bright as the picture behind it.
#property int DotSize = 5 from 0 to 20
#property texture _MainTex = black
#include Parts/Look

vec4 paint()
{
    if (DotSize < 1) return _MainTex(uv);
    vec2 cells = canvas() / (1.6 * float(DotSize) + 1.0), at = uv * cells, middle = floor(at) + 0.5;
    vec4 c = (_MainTex((middle - 0.25) / cells) + _MainTex((middle + 0.25) / cells)) / 2.0;
    float distance = length(at - middle), blur = cells.y / screenSize.y;
    float lamp = smoothstep(0.42 + blur, 0.42 - blur, distance);
    return vec4(c.rgb * (0.25 + 1.15 * lamp), c.a);
}
