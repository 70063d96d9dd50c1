// A picture as it is.
#property texture _MainTex = clear

vec4 paint()
{
    return _MainTex(uv);
}
