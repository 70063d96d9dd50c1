// Warns of a beam: a faint strip where it will burn, between two dashed edges that move along it
#property color _Color = 1 1 1 1
// Width and length, in world units
#property vec2 _Size = 0.9 40

vec4 paint()
{
    float side = (0.5 - abs(uv.x - 0.5)) * _Size.x, dash = fract(uv.y * _Size.y / 0.7 + 0.6 * time);
    float edge = cover(side - 0.07) * cover(abs(dash - 0.5) - 0.3);
    return tint * _Color * max(0.3, edge);
}
