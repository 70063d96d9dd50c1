// Printed in dots: the brighter the picture, the larger they are.
#property float DotSize = 8 from 4 to 40
#property float Rotation = 45 from 0 to 90
#property texture _MainTex = black
#include Parts/Look

vec4 paint()
{
    float size = max(DotSize, 2.0);
    mat2 turn = mat2(cos(radians(Rotation)), sin(radians(Rotation)), -sin(radians(Rotation)), cos(radians(Rotation)));
    vec2 at = turn * (uv * canvas() / size), middle = floor(at) + 0.5;
    vec4 c = _MainTex(middle * turn * size / canvas());
    float light = max(c.r, max(c.g, c.b)), radius = 0.2 + 0.3 * sqrt(light), pixel = canvas().y / screenSize.y / size;
    float inside = smoothstep(radius + pixel, radius - pixel, length(at - middle));
    return vec4(mix(c.rgb * 0.2, c.rgb * 1.15 + 0.02, inside), c.a);
}
