// What a mask leaves in the stencil; the second pass is for pictures without samples, whose edges are hard.
#property texture _MainTex = white

#pass
vec4 paint()
{
    return vec4(_MainTex(uv).a);
}

#pass
vec4 paint()
{
    if (_MainTex(uv).a < 0.5) discard;
    return vec4(1.0);
}
