// Flat shapes as large as their quads: 0 diamond, 1 circle, 2 heart, 3 butterfly
#property color _Color = 1 1 1 1
#property int _Figure = 0

const float ring = 0.012;
const float flapsPerSecond = 5.0;

float heart(vec2 at)
{
    at = vec2(abs(at.x), at.y + 0.42) * 1.15;
    if (at.x + at.y > 1.0) return length(at - vec2(0.25, 0.75)) - 0.3536;
    vec2 side = at - 0.5 * max(at.x + at.y, 0.0);
    return min(length(at - vec2(0.0, 1.0)), length(side)) * sign(at.x - at.y);
}

float wing(vec2 at, vec2 middle, vec2 size)
{
    vec2 from = (at - middle) / size;
    return (length(from) - 1.0) * min(size.x, size.y);
}

float butterfly(vec2 at)
{
    at.x = abs(at.x) / (0.35 + 0.65 * abs(sin(3.14159 * flapsPerSecond * time)));
    float wings = min(wing(at, vec2(0.24, 0.16), vec2(0.22, 0.26)), wing(at, vec2(0.18, -0.2), vec2(0.16, 0.2)));
    return min(wings, wing(at, vec2(0.0), vec2(0.035, 0.32)));
}

vec4 paint()
{
    vec2 at = uv - 0.5;
    float edge;
    if (_Figure == 0) edge = abs((abs(at.x) + abs(at.y) - 0.5 + ring) * 0.7071) - 0.5 * ring;
    else if (_Figure == 1) edge = abs(length(at) - 0.5 + ring) - 0.5 * ring;
    else if (_Figure == 2) edge = heart(at);
    else edge = butterfly(at);
    return tint * _Color * cover(edge);
}
