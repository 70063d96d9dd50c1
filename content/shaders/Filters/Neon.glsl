// Only the outlines are left, as glowing tubes.
#property float Glow = 1 from 0 to 3
#property color Tint = 1 1 1 1
#property texture _MainTex = black
#include Parts/Look
#include Parts/Edges

float reach() { return 14.0; }

vec3 tubes()
{
    vec3 edge = edges(uv, 1.6), hue = 0.55 + 0.45 * cos(6.2832 * (uv.x * 0.8 - uv.y * 0.6 + 0.1 * time + vec3(0.0, 0.33, 0.67)));
    return smoothstep(0.1, 0.7, max(edge.r, max(edge.g, edge.b))) * mix(hue, edge, 0.3) * Tint.rgb;
}

#include Parts/Glow

#pass together
vec4 paint()
{
    vec4 c = _MainTex(uv);
    return vec4(0.12 * c.rgb + 1.5 * tubes() + 2.6 * Glow * _Before(uv).rgb, c.a);
}
