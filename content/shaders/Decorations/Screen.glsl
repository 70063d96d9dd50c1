// Lightens what is behind it, and never burns out.
#blend screen
#include Parts/Decoration

vec4 paint()
{
    return picture();
}
