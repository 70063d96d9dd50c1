// Writes a mask to the stencil buffer. The second pass is for targets without multisampling, and gives the mask hard edges.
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
