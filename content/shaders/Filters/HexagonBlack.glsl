// Black honeycomb, filled with the colours behind it.
#property float Size = 1 from 0.2 to 5
#property texture _MainTex = black
#include Parts/Look

vec4 paint()
{
    float width = 14.0 * max(Size, 0.2);
    vec2 rhythm = vec2(1.0, 1.7320508), at = uv * canvas() / width;
    vec2 one = mod(at, rhythm) - rhythm / 2.0, other = mod(at - rhythm / 2.0, rhythm) - rhythm / 2.0;
    vec2 way = dot(one, one) < dot(other, other) ? one : other;
    vec2 side = abs(way);
    float edge = 0.5 - max(side.x, dot(side, rhythm / 2.0));
    vec2 middle = (at - way) * width;
    vec4 c = (_MainTex((middle + 0.2 * width) / canvas()) + _MainTex((middle - 0.2 * width) / canvas())) / 2.0;
    float pixel = canvas().y / screenSize.y / width;
    return vec4(c.rgb * smoothstep(0.06 - pixel, 0.06 + pixel, edge), c.a);
}
