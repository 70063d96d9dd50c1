#property float Strength = 0.5 from 0 to 1
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = black
#include Parts/Look

// One layer of drops, each a thin streak in its own column
float drops(float columns, float speed)
{
    vec2 at = vec2(uv.x * screenSize.x / screenSize.y + 0.12 * uv.y, uv.y) * columns;
    float column = floor(at.x), chance = random(vec2(column, columns));
    float fall = at.y / (14.0 + 10.0 * chance) + _Travel * speed * (0.8 + 0.4 * chance) + 10.0 * chance;
    float drop = random(vec2(column, floor(fall)));
    float along = fract(fall), across = abs(fract(at.x) - 0.2 - 0.6 * drop);
    return step(drop, 0.5) * smoothstep(0.13, 0.0, across) * smoothstep(0.0, 0.06, along) * smoothstep(0.45, 0.1, along);
}

vec4 paint()
{
    float rain = 0.8 * drops(55.0, 2.3) + 0.55 * drops(95.0, 1.9) + 0.35 * drops(160.0, 1.5);
    vec4 c = _MainTex(uv);
    vec3 wet = mix(c.rgb, brightness(c.rgb) * vec3(0.8, 0.95, 1.15) + vec3(0.02, 0.03, 0.05), 0.45 * clamp(Strength, 0.0, 1.0));
    return vec4(wet + vec3(0.75, 0.85, 1.0) * rain * Strength * 1.1, c.a);
}
