// As from under water: light plays on everything, and nothing quite stands still.
#property float Strength = 1 from 0 to 4
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    vec2 at = uv * vec2(screenSize.x / screenSize.y, 1.0) * 7.0, way = at;
    float light = 0.0;
    for (int i = 1; i <= 3; i++)
    {
        float turn = 0.9 * _Travel * (1.0 - 0.3 / float(i));
        way = at + vec2(cos(turn - way.x) + sin(turn + way.y), sin(turn - way.y) + cos(turn + way.x));
        light += 1.0 / max(length(vec2(sin(way.x + turn), cos(way.y + turn))), 0.08);
    }
    light = pow(clamp(light / 9.0, 0.0, 1.3), 2.0);
    vec4 c = _MainTex(uv + 0.0018 * Strength * vec2(sin(at.y * 1.7 + _Travel), cos(at.x * 1.3 + 1.3 * _Travel)));
    vec3 sea = mix(c.rgb, c.rgb * vec3(0.72, 1.0, 1.1) + vec3(0.0, 0.025, 0.04), clamp(0.6 * Strength, 0.0, 1.0));
    return vec4(sea + light * Strength * 0.22 * vec3(0.55, 0.95, 1.0) * (0.45 + brightness(c.rgb)), c.a);
}
