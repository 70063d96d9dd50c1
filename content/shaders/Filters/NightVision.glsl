#property float Gain = 1 from 0 to 3
#property texture _MainTex = black
#include Parts/Look
#include Parts/Tube

vec4 paint()
{
    vec4 c = _MainTex(uv);
    float light = 0.1 + Gain * pow(brightness(c.rgb), 0.9);
    float moment = mod(floor(time * 24.0), 83.0);
    light += 0.16 * (random(floor(uv * canvas() / 1.5) + 9.1 * moment) - 0.5);
    light *= scanLines(uv, 240.0, 0.2);
    vec2 way = (uv - 0.5) * vec2(screenSize.x / screenSize.y, 1.0);
    light *= smoothstep(1.0, 0.45, length(way));
    return vec4(light * vec3(0.22, 1.0, 0.3) + max(light - 0.8, 0.0) * vec3(0.9, 0.2, 0.8), c.a);
}
