// A soft light that is strongest in the middle of its quad and gone at the edge.
#property color _Color = 1 1 1 1

vec4 paint()
{
    float left = clamp(1.0 - 2.0 * length(uv - 0.5), 0.0, 1.0);
    return tint * _Color * left * left;
}
