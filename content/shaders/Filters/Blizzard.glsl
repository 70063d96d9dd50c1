#property float Speed = 1 from 0 to 4
#property float Opacity = 1 from 0 to 1
#property float _Travel = 0
#property texture _MainTex = black
#include Parts/Look

// One layer of flakes, blown to the left
float flakes(float scale, float speed)
{
    vec2 at = uv * vec2(screenSize.x / screenSize.y, 1.0) * scale;
    at += _Travel * speed * vec2(1.6, 0.55);
    at.y += 0.3 * sin(at.x + scale);
    vec2 cell = floor(at);
    float chance = random(cell + scale);
    vec2 middle = 0.25 + 0.5 * vec2(chance, random(cell.yx + scale));
    float size = 0.04 + 0.1 * chance * chance;
    vec2 way = fract(at) - middle;
    return smoothstep(size, 0.1 * size, length(way * vec2(0.6, 1.0)));
}

vec4 paint()
{
    float snow = flakes(6.0, 5.0) + 0.85 * flakes(11.0, 6.0) + 0.6 * flakes(18.0, 7.0) + 0.45 * flakes(30.0, 8.0);
    float drift = cloud(uv * vec2(2.0, 5.0) + _Travel * vec2(1.6, 0.3)) * cloud(uv * vec2(5.0, 9.0) + _Travel * vec2(2.9, 0.7));
    float white = clamp(0.8 * snow + 0.4 * drift, 0.0, 0.85) * Opacity;
    vec4 c = _MainTex(uv);
    return vec4(mix(c.rgb, vec3(0.9, 0.95, 1.0), white), max(c.a, white));
}
