// Thin, faint rings: the orbits of a distant planetary system. In the units of their object, the view is 10 high.
// All vertices are in the middle of a ring's line. They contain the ring's radius (uv.x), half the width of its line (uv.y), its
// opacity (uv2.y), and whether the shader moves the vertex inwards (uv2.x is -1) or outwards (1).

#vertex
void place()
{
    // Leave two more pixels for the soft edge.
    position.xy *= 1.0 + uv2.x * (uv.y + 20.0 / screenSize.y) / uv.x;
}

#fragment
vec4 paint()
{
    return vec4(cover(abs(length(position.xy) - uv.x) - uv.y) * uv2.y);
}
