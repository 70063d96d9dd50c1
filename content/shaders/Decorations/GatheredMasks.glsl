// Adds masks to a texture that already contains others, for decorations with more masks than a shader can read at once.
#blend screen
#include Parts/Inside
#include Parts/Masks
#property texture _MainTex = clear

vec4 paint()
{
    return vec4(masksAt(uv));
}
