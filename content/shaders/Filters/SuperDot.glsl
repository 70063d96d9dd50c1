// Printed in dots: the brighter the picture, the larger they are.
#property float DotSize = 9 from 4 to 40
#property texture _MainTex = black
#include Parts/Look

vec4 paint()
{
    vec2 at = uv * canvas() / DotSize;
    at = vec2(at.x + at.y, at.y - at.x) * 0.70710678;
    vec2 middle = floor(at) + 0.5;
    vec2 place = vec2(middle.x - middle.y, middle.x + middle.y) * 0.70710678 * DotSize / canvas();
    vec4 c = _MainTex(place);
    float light = max(c.r, max(c.g, c.b)), radius = 0.25 + 0.45 * sqrt(light), pixel = canvas().y / screenSize.y / DotSize;
    float dot_ = smoothstep(radius + pixel, radius - pixel, length(at - middle));
    return vec4(mix(c.rgb * 0.2, c.rgb * 1.15 + 0.02, dot_), c.a);
}
