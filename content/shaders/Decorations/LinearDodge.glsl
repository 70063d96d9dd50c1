// Adds its colours to those behind it.
#blend add
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
