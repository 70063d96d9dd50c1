// The tube of a machine in an arcade: coarse lines, and a red, a green and a blue dot for each point.
#property float Bulge = 0.07 from 0 to 0.3
#property float Dots = 0.3 from 0 to 1
#property texture _MainTex = black
#include Parts/Look
#include Parts/Tube

vec4 paint()
{
    vec2 at = bulge(Bulge);
    const float lines = 180.0;
    vec2 point = vec2(at.x, (floor(at.y * lines) + 0.5) / lines);
    vec3 c = _MainTex(mix(point, at, 0.5)).rgb;
    int column = int(gl_FragCoord.x / max(1.0, floor(screenSize.y / 720.0))) % 3;
    c *= mix(vec3(1.0), 1.5 * vec3(column == 0, column == 1, column == 2) + 0.5, Dots);
    c = c * 1.3 + 0.015;
    return vec4(vignette(c * scanLines(at, lines, 0.45), 0.8) * glass(at), 1.0);
}
