// A patch of thin paint on paper: uneven inside, and darker along its edge, where it dried last.
#property color _Color = 1 1 1 1
// Half its width and height (x, y), and how far it has spread, from 0 to 1 (z)
#property vec4 _Patch = 1 1 1 0
#include Parts/Look

float uneven(vec2 at) { return cloud(at) + 0.5 * cloud(2.3 * at) + 0.25 * cloud(5.1 * at) - 0.87; }

vec4 paint()
{
    vec2 at = position.xy, reach = _Patch.xy * _Patch.z;
    float corner = min(reach.x, reach.y);
    vec2 beyond = abs(at) - reach + corner;
    float far = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - corner + 0.28 * uneven(0.9 * at + 10.0 * _Patch.xy);
    float rim = smoothstep(-0.12, -0.02, far), pale = 0.75 + 0.3 * uneven(1.7 * at + 3.0);
    return tint * _Color * cover(far) * (pale + 0.45 * rim) * step(0.001, _Patch.z);
}
