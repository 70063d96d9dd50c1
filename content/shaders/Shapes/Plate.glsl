// A plate with round corners, an edge line and a soft shadow below, and optionally the ring in which a planet stands. Its surface
// has the renderer's colour.
#property color _Edge = 1 1 1 1
// Sizes of the plate and of the quad around it, in world units
#property vec2 _Size = 1 1
#property vec2 _Quad = 1 1
// Centre of the ring, relative to that of the plate (x, y), and its radius (z, 0 for no ring)
#property vec4 _Ring = 0 0 0 0
// 1 for a dashed edge
#property float _Dashed = 0
// 1 shows the upper edge of a second plate behind the first.
#property float _Pile = 0

const float corner = 0.19;
const float lineWidth = 0.04;
const float shadowDrop = 0.06;
const float dash = 0.125;
const float dashPitch = 0.236;
const vec2 pileInset = vec2(0.28, 0.0);
const float pileRise = 0.085;

float plate(vec2 at, vec2 size)
{
    vec2 toCorner = abs(at) - 0.5 * size + corner;
    return length(max(toCorner, 0.0)) + min(max(toCorner.x, toCorner.y), 0.0) - corner;
}

// Dashes along the edge, starting at the middle of the upper and the lower side
float dashes(vec2 at)
{
    vec2 pastCorner = abs(at) - 0.5 * _Size + corner;
    float way = abs(at.x);
    if (pastCorner.x > 0.0)
        way = 0.5 * _Size.x - corner + corner * atan(pastCorner.x, max(pastCorner.y, 0.0)) + max(-pastCorner.y, 0.0);
    return cover(abs(fract(way / dashPitch) - 0.5) * dashPitch - 0.5 * dash);
}

vec4 paint()
{
    vec2 at = (uv - 0.5) * _Quad;
    float edge = plate(at, _Size);
    float line = cover(-edge - lineWidth);
    if (_Dashed > 0.0) line *= dashes(at);
    if (_Ring.z > 0.0) line = max(line, cover(abs(distance(at, _Ring.xy) - _Ring.z) - 0.5 * lineWidth));
    vec4 surface = mix(tint, _Edge * tint.a, line) * cover(edge);
    if (_Pile > 0.0)
    {
        float behind = plate(at - vec2(0.0, pileRise), _Size - pileInset);
        vec4 darker = vec4(0.85 * tint.rgb, tint.a);
        surface = over(surface, mix(darker, _Edge * tint.a, cover(-behind - lineWidth)) * cover(behind));
    }
    float shadow = 0.35 * tint.a * clamp(1.0 - plate(at + vec2(0.0, shadowDrop), _Size) / 0.05, 0.0, 1.0);
    return over(surface, vec4(0.0, 0.0, 0.0, shadow));
}
