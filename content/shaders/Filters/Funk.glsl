// Each brightness has its own hue, and all hues keep changing.
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    vec4 c = _MainTex(uv);
    float light = brightness(c.rgb);
    float turn = 1.2 * light + 0.35 * sin(3.0 * uv.x + 2.0 * _Travel) + 0.25 * cos(4.0 * uv.y - 1.3 * _Travel) + 0.25 * _Travel;
    vec3 hue = 0.5 + 0.5 * cos(6.2832 * (turn + vec3(0.0, 0.33, 0.67)));
    return vec4(mix(c.rgb, hue * (0.25 + 0.85 * light) + 0.25 * light, 0.85) * c.a, c.a);
}
