// Drops on the lens, each with a small picture in it. The lower the distortion value, the more they bend the picture.
#property float Distortion = 8 from 8 to 64
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = white
#include Parts/Look

// One layer of drops: how far they shift the picture (x, y), and their highlights (z)
vec3 drops(float scale, float speed)
{
    vec2 at = uv * vec2(screenSize.x / screenSize.y, 1.0) * scale;
    float column = floor(at.x);
    at.y += _Travel * speed * (0.3 + random(vec2(column, scale))) + 7.0 * random(vec2(scale, column));
    vec2 cell = floor(at);
    float chance = random(cell + scale), size = (0.12 + 0.2 * fract(5.0 * chance)) * step(0.45, chance) + 0.0001;
    vec2 way = (fract(at) - 0.35 - 0.3 * vec2(fract(9.0 * chance), fract(13.0 * chance))) / size;
    float away = dot(way, way), inside = smoothstep(1.0, 0.75, away);
    return vec3(way * size / scale * away * inside, inside * (0.25 * away * way.y + smoothstep(0.12, 0.0, length(way - vec2(-0.35, 0.45)))));
}

vec4 paint()
{
    vec3 bend = drops(4.0, 0.08) + drops(8.0, 0.04) + drops(15.0, 0.0);
    float strength = 8.0 / max(Distortion, 1.0);
    vec4 c = _MainTex(uv - 1.6 * strength * bend.xy);
    return vec4(c.rgb + 0.45 * strength * bend.z, c.a);
}
