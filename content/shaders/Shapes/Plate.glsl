// A plate with round corners, an edge line and a soft shadow below; on it may be the ring that a planet stands in. The
// renderer's colour is its surface.
#property color _Edge = 1 1 1 1
// In units of the world: the plate, and the quad around it.
#property vec2 _Size = 1 1
#property vec2 _Quad = 1 1
// Middle and radius of the ring, from the middle of the plate.
#property vec4 _Ring = 0 0 0 0

const float corner = 0.19;
const float lineWidth = 0.04;
const float shadowDrop = 0.06;

float plate(vec2 at)
{
    vec2 toCorner = abs(at) - 0.5 * _Size + corner;
    return length(max(toCorner, 0.0)) + min(max(toCorner.x, toCorner.y), 0.0) - corner;
}

vec4 paint()
{
    vec2 at = (uv - 0.5) * _Quad;
    float edge = plate(at);
    float line = cover(-edge - lineWidth);
    if (_Ring.z > 0.0) line = max(line, cover(abs(distance(at, _Ring.xy) - _Ring.z) - 0.5 * lineWidth));
    vec4 surface = mix(tint, _Edge * tint.a, line) * cover(edge);
    float shadow = 0.35 * tint.a * clamp(1.0 - plate(at + vec2(0.0, shadowDrop)) / 0.05, 0.0, 1.0);
    return over(surface, vec4(0.0, 0.0, 0.0, shadow));
}
