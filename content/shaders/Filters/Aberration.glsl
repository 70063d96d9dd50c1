// A lens that bends each colour differently. The offset is a share of the picture's width.
#property float Offset = 0.01 from -0.05 to 0.05
#property texture _MainTex = white

vec4 paint()
{
    vec2 side = vec2(Offset * 0.6, 0.0) + (uv - 0.5) * Offset;
    vec4 c = _MainTex(uv), one = _MainTex(uv + side), other = _MainTex(uv - side);
    return vec4(one.r, c.g, other.b, max(c.a, max(one.a, other.a)));
}
