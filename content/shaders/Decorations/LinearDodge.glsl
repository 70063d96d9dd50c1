// Adds its light to what is behind it.
#blend add
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
