// A picture that masks may cut.
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
