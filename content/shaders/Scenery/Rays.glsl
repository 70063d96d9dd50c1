// Broad rays of light from one point, which may lie far outside the picture. They sway a little.
#property color _Color = 1 1 1 1
#property vec2 _From = 0 0
#property vec2 _Size = 26 17
// Number of rays in a full circle, and how far they sway, as a share of the distance between two rays
#property float _Count = 14
#property float _Sway = 0.15
// Distance at which the rays have faded out
#property float _Reach = 60

vec4 paint()
{
    vec2 way = (uv - 0.5) * _Size - _From;
    float turn = atan(way.y, way.x) / 6.2831853 * _Count;
    float broad = abs(fract(turn + _Sway * sin(time * 0.35)) - 0.5) * 2.0;
    float narrow = abs(fract(turn * 2.0 + 0.3 - 1.6 * _Sway * sin(time * 0.22)) - 0.5) * 2.0;
    float edge = max(0.05, 2.0 * fwidth(turn));
    float light = 0.65 * smoothstep(0.5 - edge, 0.5 + edge, broad) + 0.35 * smoothstep(0.6 - edge, 0.6 + edge, narrow);
    return grain(light * (1.0 - smoothstep(0.2 * _Reach, _Reach, length(way))) * tint * _Color);
}
