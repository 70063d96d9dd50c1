// The border of a wallpaper: a band around an opening, with scallops towards its middle and a row of dots.
#property color _Color = 0.73 0.9 0.82 1
#property color _Line = 0.25 0.61 0.49 1
// Size of the opening, in world units
#property vec2 _Opening = 15.6 8.2

const float Scallop = 0.82, Pi = 3.1415927;

vec4 paint()
{
    vec2 beyond = abs(position.xy) - _Opening / 2.0;
    bool isSide = beyond.x > beyond.y;
    float along = (isSide ? position.y : position.x) / Scallop, far = max(beyond.x, beyond.y);
    float band = far + 0.24 * abs(sin(along * Pi));
    vec2 pearl = vec2((fract(along) - 0.5) * Scallop, far - 0.08);
    vec4 color = mix(_Color, _Line, max(cover(length(pearl) - 0.1), cover(abs(far - 0.42) - 0.05)));
    return color * tint * cover(-band);
}
