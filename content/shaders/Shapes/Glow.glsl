// A soft light that fades from the middle of its quad to the edge
#property color _Color = 1 1 1 1
// Radius of a dark disc behind the light, as a share of the quad. It makes the light stand out from a bright path, and is
// invisible in front of a dark sky.
#property float _Dark = 0

const float depth = 1.5;
const vec3 ink = vec3(0.07, 0.08, 0.16);

vec4 paint()
{
    vec4 color = tint * _Color;
    float far = length(uv - 0.5), left = clamp(1.0 - 2.0 * far, 0.0, 1.0);
    vec4 light = color * left * left;
    if (_Dark <= 0.0) return light;
    return over(light, vec4(ink, 1.0) * min(depth * color.a, 1.0) * cover(far - _Dark));
}
