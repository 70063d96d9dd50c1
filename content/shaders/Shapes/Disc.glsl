// A disc as large as its quad
#property color _Color = 1 1 1 1

vec4 paint()
{
    return tint * _Color * cover(length(uv - 0.5) - 0.5);
}
