// Lays more masks over those that the picture holds already, for a decoration that has more than it can look up at once.
#blend screen
#include Parts/Inside
#include Parts/Masks
#property texture _MainTex = clear

vec4 paint()
{
    return vec4(masksAt(uv));
}
