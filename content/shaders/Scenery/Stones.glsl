// A wall of rounded stones, darker towards the ceiling and the floor.
#property color _Color = 1 1 1 1
#property color _Stone = 0.114 0.231 0.251 1
#property color _Joint = 0.071 0.157 0.173 1
// How far the wall has scrolled (x, y), and its size (z, w), in world units
#property vec4 _Place = 0 0 26 17

const vec2 stone = vec2(1.8, 1.0);

vec4 paint()
{
    vec2 at = ((uv - 0.5) * _Place.zw + _Place.xy) / stone;
    at.x += 0.5 * mod(floor(at.y), 2.0);
    vec2 cell = floor(at), far = abs(fract(at) - 0.5) * stone - (0.5 * stone - 0.16);
    float edge = length(max(far, 0.0)) + min(max(far.x, far.y), 0.0) - 0.11;
    float tone = 0.86 + 0.24 * fract(sin(dot(cell, vec2(12.9, 78.2))) * 4375.5);
    vec4 color = mix(_Joint, vec4(_Stone.rgb * tone, 1.0), cover(edge));
    color.rgb *= 1.0 - 0.55 * smoothstep(0.12, 0.36, abs(uv.y - 0.5));
    return color * tint * _Color;
}
