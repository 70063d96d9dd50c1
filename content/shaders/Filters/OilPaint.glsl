// Of the four corners around a point the calmest one gives its colour, which leaves strokes with clear edges.
#property float Amount = 1 from 0 to 5
#property texture _MainTex = white
#property texture _Before = white
#include Parts/Look

void look(vec2 side, inout vec4 best)
{
    vec3 a = _MainTex(uv).rgb, b = _MainTex(uv + vec2(side.x, 0.0)).rgb, c = _MainTex(uv + vec2(0.0, side.y)).rgb, d = _MainTex(uv + side).rgb;
    vec3 mean = (a + b + c + d) / 4.0, spread = a * a + b * b + c * c + d * d - 4.0 * mean * mean;
    float unrest = spread.r + spread.g + spread.b;
    if (unrest < best.a) best = vec4(mean, unrest);
}

vec4 paint()
{
    vec2 side = 3.5 * Amount / canvas();
    vec4 best = vec4(0.0, 0.0, 0.0, 1000.0);
    look(side, best);
    look(-side, best);
    look(vec2(side.x, -side.y), best);
    look(vec2(-side.x, side.y), best);
    return vec4(best.rgb, _MainTex(uv).a);
}
