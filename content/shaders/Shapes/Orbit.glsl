// A dashed circle. Its radius is half the quad's width, minus a margin for the line.
#property color _Color = 1 1 1 1

const float margin = 1.04;
const float dashes = 41.0;
// In radii.
const float halfWidth = 0.0135;
const float halfDash = 0.02;

vec4 paint()
{
    vec2 at = (uv - 0.5) * 2.0 * margin;
    float part = 6.2831853 / dashes;
    float along = abs(mod(atan(at.y, at.x) + 6.2831853, part) - part / 2.0);
    float edge = length(vec2(max(along - halfDash, 0.0), length(at) - 1.0)) - halfWidth;
    return tint * _Color * cover(edge);
}
