// An image decoration in its plain colours
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
