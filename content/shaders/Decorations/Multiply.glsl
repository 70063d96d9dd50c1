// Darkens what is behind it, like stained glass.
#blend multiply
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
