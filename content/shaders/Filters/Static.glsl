// A television without a signal
#property float Fade = 1 from 0 to 1
#property texture _MainTex = black
#include Parts/Look

vec4 paint()
{
    vec4 c = _MainTex(uv);
    vec2 at = floor(uv * canvas() / vec2(3.0, 2.0));
    float moment = mod(floor(time * 30.0), 97.0);
    float snow = random(at + 13.7 * moment) * (0.75 + 0.25 * random(vec2(at.y, moment)));
    return vec4(mix(c.rgb, vec3(snow), 0.6 * clamp(Fade, 0.0, 1.6)), c.a);
}
