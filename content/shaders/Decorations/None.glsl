// An image decoration without a blend mode
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
