// Short bursts in which strips of the picture slip sideways and its colours separate
#property float Strength = 1 from 0 to 3
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = black
#include Parts/Look

vec4 paint()
{
    float moment = floor(_Travel * 12.0);
    float burst = Strength * mix(0.15, 1.0, smoothstep(0.35, 0.8, random(vec2(floor(_Travel * 3.0), 5.0))));
    float strip = floor(uv.y * (6.0 + 20.0 * random(vec2(moment, 1.0))));
    float slips = step(1.0 - 0.35 * burst, random(vec2(strip, moment)));
    float slip = (random(vec2(moment, strip)) - 0.5) * 0.12 * slips * burst;
    float part = 0.004 * burst + 0.06 * abs(slip);
    vec2 at = uv + vec2(slip, 0.0);
    vec4 c = _MainTex(at);
    c.r = _MainTex(at + vec2(part, 0.0)).r;
    c.b = _MainTex(at - vec2(part, 0.0)).b;
    vec2 block = floor(uv * vec2(14.0, 22.0));
    float lost = step(1.0 - 0.012 * burst, random(block + 31.0 * moment));
    return vec4(mix(c.rgb, c.gbr * 1.3 + vec3(0.1, 0.0, 0.15), lost), c.a);
}
