// A picture that is repeated over its rectangle, for image decorations
#include Parts/Inside
#include Parts/Repeated
#include Parts/Visible

vec4 paint()
{
    return visible(repeated());
}
