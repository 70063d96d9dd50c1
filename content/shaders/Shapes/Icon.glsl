// An icon from the glyph pages (see Icons), sharp at any size
#property color _Color = 1 1 1 1
#property texture _MainTex = clear

vec4 paint()
{
    float pixel = length(fwidth(uv) * _MainTexSize) * 0.7071 / 24.0;
    return tint * _Color * clamp((_MainTex(uv).a - 0.5) / pixel + 0.5, 0.0, 1.0);
}
