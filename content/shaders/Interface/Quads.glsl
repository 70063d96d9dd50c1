// All of the interface: pictures, letters and boxes with round corners, told apart by `kind` (see QuadKind).
#property texture _MainTex = white

vec4 paint()
{
    if (kind < 0.5) return _MainTex(uv) * tint;
    if (kind < 1.5)
    {
        // The edge falls over one pixel of the screen at any size; a shadow's over more.
        float inside = _MainTex(uv).a - shape.x;
        return tint * clamp(inside / max(shape.y, fwidth(inside)) + 0.5, 0.0, 1.0);
    }
    vec2 toCorner = abs(uv) - shape.xy + shape.z;
    float edge = length(max(toCorner, 0.0)) + min(max(toCorner.x, toCorner.y), 0.0) - shape.z;
    float ring = shape.w > 0.0 ? cover(-edge - shape.w) : 1.0;
    return tint * cover(edge) * ring;
}
