// Rows of rounded squares, each with a sun that folds over into a moon
#property color _Color = 1 1 1 1
// How far the pattern has scrolled (x, y), in steps of 0.12 squares; z and w are not used
#property vec4 _TexOffset = 0 0 20 20
// 0: suns; 1: moons; -1: neither
#property float _Fold = -1
// Size of a square, in world units
#property float _Square = 1.3
#property vec2 _Size = 26 17

vec4 paint()
{
    vec2 at = (uv - 0.5) * _Size / _Square - _TexOffset.xy * 0.12, cell = fract(at) - 0.5;
    vec2 far = abs(cell) - vec2(0.32);
    float square = length(max(far, 0.0)) + min(max(far.x, far.y), 0.0) - 0.1;
    vec4 color = mix(vec4(0.28, 0.28, 0.28, 1.0), vec4(1.0), cover(square));
    color.rgb *= 1.0 + 0.25 * cover(abs(square + 0.02) - 0.012) * step(0.0, cell.y);
    if (_Fold >= 0.0)
    {
        // The pictures turn one after the other, in a wave across the wall.
        float turn = clamp(_Fold * 2.2 - 0.5 + 0.08 * at.x, 0.0, 1.0), wide = max(abs(cos(turn * 3.14159)), 0.04);
        vec2 picture = vec2(cell.x / wide, cell.y);
        float disc = length(picture) - 0.13, ray = abs(length(picture) - 0.21) - 0.03;
        float beams = step(0.45, abs(sin(4.0 * atan(picture.y, picture.x))));
        float sun = max(cover(disc), cover(ray) * beams), moon = cover(disc - 0.05) * (1.0 - cover(length(picture - vec2(0.08, 0.05)) - 0.15));
        color.rgb *= 1.0 + 0.5 * (turn < 0.5 ? sun : moon);
    }
    return color * tint * _Color;
}
