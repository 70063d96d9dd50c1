// A picture repeated over its rectangle, as image decorations ask for it.
#include Parts/Inside
#include Parts/Repeated

vec4 paint()
{
    return repeated();
}
