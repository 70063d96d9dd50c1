// A film for red and cyan 3D glasses, with a depth that keeps changing
#property float Depth = 1 from 0 to 4
#property texture _MainTex = black
#include Parts/Look
#include Parts/Tube

vec4 paint()
{
    float sway = Depth * (0.004 + 0.0025 * sin(1.7 * time) + 0.001 * sin(6.2832 * uv.y + 2.3 * time));
    // The two colours are further apart in bright parts, which therefore look nearer.
    float near = brightness(_MainTex(uv).rgb);
    vec2 side = vec2(sway * (0.7 + near), 0.0);
    vec4 left = _MainTex(uv + side), right = _MainTex(uv - side);
    vec3 c = vec3(mix(brightness(left.rgb), left.r, 0.6), mix(right.gb, vec2(brightness(right.rgb)), 0.2));
    return vec4(c * scanLines(uv, 240.0, 0.15), max(left.a, right.a));
}
