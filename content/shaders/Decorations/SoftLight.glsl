// Shines a soft light of its colours on what is behind it.
#include Parts/Decoration
#include Parts/Behind

vec4 paint()
{
    vec4 color = picture();
    vec3 top = straight(color).rgb, below = behind();
    vec3 bright = mix(((16.0 * below - 12.0) * below + 4.0) * below, sqrt(below), step(0.25, below));
    vec3 mixed = below + (2.0 * top - 1.0) * mix(below * (1.0 - below), bright - below, step(0.5, top));
    return vec4(mixed * color.a, color.a);
}
