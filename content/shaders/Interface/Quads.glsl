// Draws the whole interface: pictures, letters and boxes with round corners, distinguished by `kind` (see QuadKind).
#property color _Color = 1 1 1 1
#property texture _MainTex = white

vec4 quad()
{
    if (kind < 0.5) return _MainTex(uv) * tint;
    if (kind < 1.5)
    {
        // How much the distance changes per pixel of the screen. The full range of distances spans 24 pixels of the glyph page.
        float pixel = length(fwidth(uv) * _MainTexSize) * 0.7071 / 24.0;
        float depth = _MainTex(uv).a;
        float letter = clamp((depth - shape.x) / (pixel + shape.y) + 0.5, 0.0, 1.0);
        return tint * (letter - shape.w * clamp((depth - shape.z) / pixel + 0.5, 0.0, 1.0));
    }
    vec2 toCorner = abs(uv) - shape.xy + shape.z;
    float edge = length(max(toCorner, 0.0)) + min(max(toCorner.x, toCorner.y), 0.0) - shape.z;
    float ring = shape.w > 0.0 ? cover(-edge - shape.w) : 1.0;
    return tint * cover(edge) * ring;
}

// The material's colour fades a particle system as a whole.
vec4 paint()
{
    return quad() * _Color;
}
