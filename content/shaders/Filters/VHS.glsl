// A worn tape: colours smear to the right, lines tremble, and a distorted band moves up the picture.
#property float Tracking = 0.2 from 0 to 1
#property float Wear = 0.5 from 0 to 1
#property texture _MainTex = black
#include Parts/Look
#include Parts/Tube

vec4 paint()
{
    float line = floor(uv.y * 240.0), moment = floor(time * 24.0);
    float band = fract(uv.y - 0.11 * time);
    float torn = smoothstep(0.1, 0.0, abs(band - 0.1));
    float tremble = (random(vec2(line, moment)) - 0.5) * (0.0012 * Wear + 0.15 * Tracking * torn);
    vec2 at = uv + vec2(tremble - 0.1 * Tracking * torn * torn, 0.0);

    vec3 sharp = _MainTex(at).rgb;
    vec3 smeared = (_MainTex(at - vec2(0.004, 0.0)).rgb + _MainTex(at - vec2(0.008, 0.0)).rgb + _MainTex(at + vec2(0.001, 0.0)).rgb) / 3.0;
    vec3 c = smeared + brightness(sharp) - brightness(smeared);
    c = mix(vec3(0.05, 0.045, 0.07), vec3(0.98, 0.95, 0.94), c);

    float dash = step(1.0 - 0.5 * Tracking * torn - 0.0008 * Wear, random(vec2(floor(uv.x * 90.0) + 7.0 * line, moment)));
    c += dash * 0.5;
    c += (random(uv * canvas() + moment) - 0.5) * 0.08 * Wear;
    return vec4(c * scanLines(uv, 240.0, 0.12), 1.0);
}
