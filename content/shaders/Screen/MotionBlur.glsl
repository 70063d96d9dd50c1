// Blurs each point of the picture in the direction in which the camera has moved it.
#property vec4 _Shift = 0 0 0 0
#property vec4 _Change = 0 0 0 0
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    vec2 at = uv - 0.5, way = _Shift.xy + vec2(dot(_Change.xy, at), dot(_Change.zw, at));
    // Limit the length. Otherwise, a cut would smear the whole picture.
    way *= min(1.0, 0.12 / max(length(way), 0.0001));
    const int steps = 8;
    float begin = random(gl_FragCoord.xy) - 0.5;
    vec4 sum = vec4(0.0);
    for (int i = 0; i < steps; i++) sum += _MainTex(uv + way * ((float(i) + 0.5 + begin) / float(steps) - 0.5));
    return sum / float(steps);
}
