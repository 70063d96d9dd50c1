// Pencil on paper: lines where the picture changes, hatching where it is dark, a breath of its colours.
#property float Mix = 1 from 0 to 1
#property color Paper = 0.97 0.95 0.9 1
#property texture _MainTex = white
#include Parts/Look
#include Parts/Edges

float hatching(vec2 at, float gap)
{
    float wobble = 1.5 * cloud(at / 40.0);
    return smoothstep(0.45, 0.95, abs(2.0 * fract((at.x + at.y) / gap + wobble) - 1.0)) * (0.6 + 0.4 * cloud(at / 3.0));
}

vec4 paint()
{
    vec2 at = uv * canvas();
    float moment = floor(time * 6.0);
    vec2 hand = vec2(cloud(at / 30.0 + moment), cloud(at / 30.0 - moment)) - 0.5;
    vec2 place = uv + 2.0 * hand / canvas();
    vec4 c = _MainTex(uv);
    vec3 drawn = _MainTex(place).rgb;
    float dark = 1.0 - brightness(drawn);
    float pencil = 0.85 * smoothstep(0.08, 0.45, brightness(edges(place, 1.2)));
    pencil = max(pencil, 0.3 * smoothstep(0.2, 0.9, dark) * hatching(at, 7.0));
    pencil = max(pencil, 0.3 * smoothstep(0.7, 1.0, dark) * hatching(vec2(at.x, -at.y), 9.0));
    vec3 paper = Paper.rgb * (0.97 + 0.03 * cloud(at / 2.0));
    vec3 tone = drawn - brightness(drawn);
    return vec4(mix(c.rgb, (paper + 0.5 * tone) * (1.0 - pencil * vec3(0.85, 0.85, 0.78)), Mix), c.a);
}
