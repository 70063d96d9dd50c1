// An early television: black and white, round, and with an unsteady picture
#property float Noise = 0.12 from 0 to 1
#property float Bulge = 0.12 from 0 to 0.3
#property texture _MainTex = black
#include Parts/Look
#include Parts/Tube

vec4 paint()
{
    float moment = floor(time * 24.0);
    vec2 at = bulge(Bulge);
    at.x += 0.0012 * (random(vec2(floor(at.y * 180.0), moment)) - 0.5);
    vec2 soft = vec2(1.5, 0.0) / canvas();
    float light = brightness(_MainTex(at - soft).rgb + _MainTex(at + soft).rgb) / 2.0;
    light = 0.07 + 1.05 * light;
    light += 0.06 * smoothstep(0.15, 0.0, abs(fract(at.y + 0.2 * time) - 0.5));
    light += Noise * (random(uv * canvas() + 3.0 * moment) - 0.5);
    light *= scanLines(at, 180.0, 0.25);
    return vec4(vignette(light * vec3(0.95, 1.0, 0.98), 1.0) * glass(at), 1.0);
}
