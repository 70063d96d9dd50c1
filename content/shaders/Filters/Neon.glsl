// Only the outlines are left, as glowing tubes.
#property float Glow = 1 from 0 to 3
#property color Tint = 1 1 1 1
#property texture _MainTex = black
#property texture _Before = black
#include Parts/Look
#include Parts/Edges

vec3 tubes(vec2 at)
{
    vec3 edge = edges(at, 1.6), hue = 0.55 + 0.45 * cos(6.2832 * (at.x * 0.8 - at.y * 0.6 + 0.1 * time + vec3(0.0, 0.33, 0.67)));
    return smoothstep(0.1, 0.7, max(edge.r, max(edge.g, edge.b))) * mix(hue, edge, 0.3) * Tint.rgb;
}

vec4 glow(vec2 side)
{
    side *= 2.0 / canvas();
    vec4 sum = vec4(0.0);
    for (int i = -6; i <= 6; i++) sum += exp(-0.0225 * float(i * i)) * _Before(uv + float(i) * side);
    return sum / 9.84;
}

#pass a small copy of the tubes
vec4 paint()
{
    vec2 side = 1.0 / canvas();
    return vec4((tubes(uv - side) + tubes(uv + side) + tubes(uv + vec2(side.x, -side.y)) + tubes(uv + vec2(-side.x, side.y))) / 4.0, 1.0);
}

#pass their light, blurred sideways
vec4 paint() { return glow(vec2(1.0, 0.0)); }

#pass the same light, blurred up and down
vec4 paint() { return glow(vec2(0.0, 1.0)); }

#pass the result
vec4 paint()
{
    vec4 c = _MainTex(uv);
    return vec4(0.12 * c.rgb + 1.5 * tubes(uv) + 2.6 * Glow * _Before(uv).rgb, c.a);
}
