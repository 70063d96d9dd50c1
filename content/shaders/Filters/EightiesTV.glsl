// A colour television of the eighties: warm, a little blurred, bulging, and with colours that don't quite align
#property float Fringe = 0.15 from 0 to 1
#property float Bulge = 0.05 from 0 to 0.3
#property texture _MainTex = black
#include Parts/Look
#include Parts/Tube

vec4 paint()
{
    vec2 at = bulge(Bulge), side = vec2(0.01 * Fringe, 0.0);
    vec3 c = vec3(_MainTex(at + side).r, _MainTex(at).g, _MainTex(at - side).b);
    vec3 glow = _MainTex(at + 3.0 * side).rgb + _MainTex(at - 3.0 * side).rgb;
    c = 0.8 * c + 0.13 * glow;
    c = mix(vec3(brightness(c)), c, 1.35) * vec3(1.1, 1.0, 0.88) + vec3(0.03, 0.015, 0.03);
    c *= 1.0 + 0.03 * sin(10.0 * uv.y - 5.0 * time);
    c += (random(uv * canvas() + fract(time) * 61.0) - 0.5) * 0.05;
    return vec4(vignette(c * scanLines(at, 240.0, 0.25), 0.7) * glass(at), 1.0);
}
