// A sea of five sheets of paper that slide against each other; the nearest is the darkest.
#property color _Color = 1 1 1 1
#property color _Far = 0.12 0.5 0.56 1
#property color _Near = 0.04 0.18 0.27 1
// Size of the rectangle, in world units
#property vec2 _Size = 26 10

vec4 paint()
{
    vec2 at = vec2(uv.x * _Size.x, (1.0 - uv.y) * _Size.y);
    vec4 color = vec4(0.0);
    for (int i = 0; i < 5; i++)
    {
        float sheet = float(i), down = 0.35 + 0.95 * sheet + 0.14 * sheet * sheet;
        float crest = down + 0.16 * sin(1.3 * at.x + sheet * 2.1 + time * (0.35 + 0.12 * sheet) * (i % 2 == 0 ? 1.0 : -1.0))
            + 0.07 * sin(2.9 * at.x - time * 0.5 + sheet);
        vec4 paper = mix(_Far, _Near, sheet / 4.0);
        color = mix(color, paper, cover(crest - at.y));
        color = mix(color, paper * 1.25, cover(abs(at.y - crest - 0.035) - 0.012) * paper.a);
    }
    return color * tint * _Color;
}
