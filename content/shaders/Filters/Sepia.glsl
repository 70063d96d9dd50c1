#property float Strength = 1 from 0 to 1
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    vec4 c = _MainTex(uv);
    // Ink is brown rather than black, paper yellowish.
    vec3 print = mix(vec3(0.13, 0.07, 0.03) * c.a, vec3(1.0, 0.91, 0.72), brightness(c.rgb));
    return vec4(mix(c.rgb, print, Strength), c.a);
}
