// A picture that is repeated over its rectangle, for image decorations
#include Parts/Inside
#include Parts/Repeated

vec4 paint()
{
    return repeated();
}
