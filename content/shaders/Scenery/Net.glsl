// A net of thin lines.
#property color _Color = 1 1 1 1
#property color _Line = 1 0.36 0.34 1

vec4 paint()
{
    vec2 at = (uv - 0.5) * 30.0, cell = abs(fract(vec2(at.x + at.y, at.x - at.y) / 2.6) - 0.5) * 2.6;
    return _Line * cover(min(cell.x, cell.y) - 0.02) * tint * _Color;
}
