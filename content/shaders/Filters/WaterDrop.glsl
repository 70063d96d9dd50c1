// Drops on the lens, each with a small picture in it. The smaller the number, the more they bend.
#property float Distortion = 8 from 8 to 64
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = white
#include Parts/Look

// Where the light comes from through one sheet of drops, and how bright their rims are.
vec3 drops(float scale, float speed)
{
    vec2 at = uv * vec2(screenSize.x / screenSize.y, 1.0) * scale;
    float column = floor(at.x);
    at.y += _Travel * speed * (0.5 + random(vec2(column, scale))) + 7.0 * random(vec2(scale, column));
    vec2 cell = floor(at);
    float chance = random(cell);
    vec2 middle = 0.3 + 0.4 * vec2(chance, random(cell.yx + 3.0));
    vec2 way = fract(at) - middle;
    float size = (0.1 + 0.18 * fract(5.0 * chance)) * step(0.35, chance);
    float inside = 1.0 - smoothstep(0.85 * size, size + 0.001, length(way));
    return vec3(-way * inside / scale, inside * smoothstep(0.3, 1.0, length(way) / (size + 0.001)) * (0.4 + way.y / (size + 0.001)));
}

vec4 paint()
{
    vec3 bend = drops(5.0, 0.06) + drops(9.0, 0.03) + drops(17.0, 0.0);
    vec4 c = _MainTex(uv + bend.xy * 24.0 / max(Distortion, 1.0));
    return vec4(c.rgb + bend.z * 1.4 / max(Distortion, 1.0), c.a);
}
