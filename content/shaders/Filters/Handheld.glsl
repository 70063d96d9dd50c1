// Four greens on a small grey screen.
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    const float size = 4.0;
    vec2 cells = canvas() / size, pixel = floor(uv * cells);
    vec4 c = (_MainTex((pixel + 0.3) / cells) + _MainTex((pixel + 0.7) / cells)) / 2.0;
    vec2 place = mod(pixel, 2.0);
    float threshold = (place.x == place.y ? 0.0 : 0.5) + 0.25 * place.x;
    float level = clamp(floor(3.0 * pow(brightness(c.rgb), 0.7) + 0.35 * threshold + 0.35), 0.0, 3.0);
    vec3 green = level < 0.5 ? vec3(0.06, 0.22, 0.06) : level < 1.5 ? vec3(0.19, 0.38, 0.19) : level < 2.5 ? vec3(0.55, 0.67, 0.06) : vec3(0.61, 0.74, 0.06);
    vec2 gap = step(1.0 - 0.8 / size, fract(uv * cells));
    return vec4(green * (1.0 - 0.12 * max(gap.x, gap.y)), c.a);
}
