// Makes dark colours behind it darker and light ones lighter.
#include Parts/Decoration
#include Parts/Behind

vec4 paint()
{
    vec4 color = picture();
    vec3 top = straight(color).rgb, below = behind();
    vec3 mixed = mix(2.0 * top * below, 1.0 - 2.0 * (1.0 - top) * (1.0 - below), step(0.5, below));
    return vec4(mixed * color.a, color.a);
}
