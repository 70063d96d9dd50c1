// The coarse screen of an old handheld console, with four shades of green
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    const float size = 4.0;
    vec2 cells = canvas() / size, pixel = floor(uv * cells);
    vec4 c = (_MainTex((pixel + 0.3) / cells) + _MainTex((pixel + 0.7) / cells)) / 2.0;
    vec2 place = mod(pixel, 2.0);
    float rough = (place.x == place.y ? 0.0 : 0.5) + 0.25 * place.x - 0.375;
    float level = floor(4.6 * brightness(c.rgb) + 0.45 * rough);
    vec3 green = level < 1.0 ? vec3(0.07, 0.21, 0.12) : level < 2.0 ? vec3(0.2, 0.41, 0.2) : level < 3.0 ? vec3(0.47, 0.63, 0.22) : vec3(0.78, 0.87, 0.47);
    vec2 gap = step(1.0 - 0.8 / size, fract(uv * cells));
    return vec4(green * (1.0 - 0.15 * max(gap.x, gap.y)), c.a);
}
