// Shows the difference between its own colours and those behind it.
#include Parts/Decoration
#include Parts/Behind

vec4 paint()
{
    vec4 color = picture();
    vec3 top = straight(color).rgb, below = behind();
    vec3 mixed = abs(top - below);
    return vec4(mixed * color.a, color.a);
}
