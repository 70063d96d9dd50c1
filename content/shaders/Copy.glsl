// Copies a picture unchanged.
#property texture _MainTex = clear

vec4 paint()
{
    return _MainTex(uv);
}
