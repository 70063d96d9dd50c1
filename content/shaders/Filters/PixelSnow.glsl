// Square snowflakes. The higher the threshold, the more there are.
#property float Threshold = 0.95 from 0.8 to 1
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = black
#include Parts/Look

float flakes(float size, float speed)
{
    vec2 at = uv * canvas() / size;
    float drift = floor(3.0 * sin(0.4 * _Travel * speed + at.y * 0.03));
    vec2 pixel = floor(vec2(at.x + drift, at.y + _Travel * speed * 90.0 / size));
    return step(random(pixel), 0.012 * clamp(5.0 * Threshold - 4.0, 0.0, 1.0));
}

vec4 paint()
{
    vec4 c = _MainTex(uv);
    float snow = max(max(flakes(6.0, 1.6), 0.75 * flakes(4.0, 1.1)), 0.5 * flakes(3.0, 0.7));
    return mix(c, vec4(1.0), snow);
}
