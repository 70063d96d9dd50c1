// Darkens what is behind it, like a stained glass.
#blend multiply
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
