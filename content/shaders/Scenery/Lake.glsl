// A lake at night, seen from above. It mirrors the sky, and rings on the water distort the reflections.
#property color _Color = 1 1 1 1
// Size of the rectangle, in units of the screen
#property vec2 _Size = 26 17
// Position of the camera (x, y), world units per unit of the screen (z), and the song's beat (w)
#property vec4 _View = 0 0 1 0
// X position of the shore. There is land to the left of it.
#property float _Shore = -100
// Rings: centre (x, y), age in beats (z) and strength (w)
#property vec4 _Ring0 = 0 0 0 0
#property vec4 _Ring1 = 0 0 0 0
#property vec4 _Ring2 = 0 0 0 0
#property vec4 _Ring3 = 0 0 0 0
#property vec4 _Ring4 = 0 0 0 0
#property vec4 _Ring5 = 0 0 0 0
// Lanterns on the water: position (x, y) and brightness (z)
#property vec4 _Light0 = 0 0 0 0
#property vec4 _Light1 = 0 0 0 0
#property vec4 _Light2 = 0 0 0 0
#property vec4 _Light3 = 0 0 0 0
#property vec4 _Light4 = 0 0 0 0
#property vec4 _Light5 = 0 0 0 0
#property vec4 _Light6 = 0 0 0 0
#property vec4 _Light7 = 0 0 0 0
#property vec4 _Light8 = 0 0 0 0
#property vec4 _Light9 = 0 0 0 0
#property vec4 _Light10 = 0 0 0 0
#property vec4 _Light11 = 0 0 0 0
#include Parts/Look

const vec3 deep = vec3(0.063, 0.157, 0.267), water = vec3(0.094, 0.227, 0.353), mirrored = vec3(0.184, 0.486, 0.549);
const vec3 flame = vec3(0.91, 0.784, 0.416), cream = vec3(1.0, 0.953, 0.886);
const vec3 meadow = vec3(0.098, 0.259, 0.255), rim = vec3(0.22, 0.45, 0.42);

float soft(float far) { return clamp(0.5 - far * screenSize.y / (10.0 * _View.z), 0.0, 1.0); }

// Stars with a radius of up to "size", at most one in each cell of a grid
float stars(vec2 at, float field, float size)
{
    vec2 cell = floor(at / field);
    float chance = random(cell + 3.7);
    vec2 place = (cell + 0.2 + 0.6 * vec2(random(cell), random(cell + 9.1))) * field;
    return chance < 0.45 ? 0.0 : soft(length(at - place) - size * chance) * (0.7 + 0.3 * sin(_View.w * 1.047 + 40.0 * chance));
}

// Short bright strokes, like ripples in the wind
float strokes(vec2 at)
{
    vec2 field = vec2(4.6, 0.85), cell = floor(at / field);
    cell.x = floor(at.x / field.x + 0.5 * mod(cell.y, 2.0));
    float chance = random(cell + 1.3), slow = sin(_View.w * 0.5236 + 12.0 * chance);
    vec2 far = at - (cell + vec2(0.5 - 0.5 * mod(cell.y, 2.0), 0.5)) * field;
    far.x -= 0.8 * (chance - 0.5) + 0.15 * slow;
    float length_ = 0.35 + 0.9 * chance + 0.12 * slow;
    float thick = 0.03 * sqrt(max(0.0, 1.0 - far.x * far.x / (length_ * length_)));
    return chance < 0.35 ? 0.0 : soft(abs(far.y + 0.03 * sin(4.0 * far.x)) - thick) * step(abs(far.x), length_);
}

vec3 land(vec3 below, vec2 at)
{
    float edge = at.x - _Shore - 0.55 * sin(0.7 * at.y) - 0.25 * sin(1.9 * at.y + 1.0);
    if (edge > 1.2) return below;
    below = mix(below, mirrored, 0.45 * soft(abs(edge - 0.75 - 0.12 * sin(_View.w * 1.047)) - 0.035));
    vec3 ground = mix(rim, meadow, soft(edge + 0.28));
    vec2 cell = floor(at / 1.3), tuft = at - (cell + 0.25 + 0.5 * vec2(random(cell), random(cell + 5.0))) * 1.3;
    float blades = min(abs(tuft.x) , abs(abs(tuft.x) - 0.5 * tuft.y - 0.05)) - 0.022;
    if (random(cell + 2.0) > 0.4 && edge < -0.8) ground = mix(ground, rim, 0.7 * soft(max(blades, abs(tuft.y - 0.1) - 0.12)));
    vec2 bed = floor(at / 0.45), bloom = at - (bed + 0.13 + 0.74 * vec2(random(bed + 1.0), random(bed + 6.0))) * 0.45;
    if (cloud(0.35 * at + 20.0) > 0.62 && random(bed + 8.0) > 0.45 && edge < -0.7)
        ground = mix(ground, random(bed) > 0.6 ? flame : cream, 0.75 * soft(length(bloom) - 0.05));
    return mix(below, ground, soft(edge));
}

vec4 paint()
{
    vec2 from = (uv - 0.5) * _Size, at = from * _View.z + _View.xy;
    vec2 bend = 0.05 * vec2(sin(1.7 * at.y + _View.w * 0.5236), sin(1.3 * at.x - _View.w * 0.5236));
    float rings = 0.0;
    vec4 touched[6] = vec4[6](_Ring0, _Ring1, _Ring2, _Ring3, _Ring4, _Ring5);
    for (int i = 0; i < 6; i++)
    {
        if (touched[i].w <= 0.0) continue;
        vec2 way = at - touched[i].xy;
        float far = length(way), out_ = far - 0.5 - 0.75 * touched[i].z, left = touched[i].w * (1.0 - touched[i].z / 5.0);
        bend += way / max(far, 0.01) * 0.3 * left * sin(5.0 * out_) * exp(-3.0 * out_ * out_);
        rings = max(rings, left * max(soft(abs(out_) - 0.035), 0.6 * soft(abs(out_ + 0.5) - 0.025)));
    }
    vec2 sky = from + 0.1 * _View.xy + 2.0 * bend;
    vec3 color = mix(deep, water, smoothstep(0.25, 0.7, cloud(0.3 * sky + 4.0)));
    color = mix(color, mirrored, 0.22 * smoothstep(0.45, 0.8, cloud(vec2(0.16 * (sky.x + sky.y), 0.5 * (sky.y - 0.4 * sky.x)))));
    // The moon's reflection, cut into slices by small waves
    vec2 moon = from + 0.012 * _View.xy + 0.2 * bend - vec2(5.0, 2.2);
    float slices = soft(_View.z * (0.035 + 0.03 * moon.y - abs(fract(1.9 * moon.y + 0.05 * sin(2.5 * moon.x + _View.w * 0.5236)) - 0.5)));
    float disc = length(moon);
    color = mix(color, mirrored, 0.16 * soft(_View.z * (disc - 2.6)) + 0.18 * soft(_View.z * (disc - 1.8)));
    color = mix(color, mix(mirrored, cream, 0.4), 0.6 * soft(_View.z * (disc - 1.1)) * slices);
    color = mix(color, cream, 0.55 * max(stars(sky, 1.5, 0.05), stars(sky + 40.0, 3.7, 0.09)));
    color = mix(color, mirrored, 0.5 * strokes(at + bend));

    vec4 lights[12] = vec4[12](_Light0, _Light1, _Light2, _Light3, _Light4, _Light5, _Light6, _Light7, _Light8, _Light9, _Light10, _Light11);
    float lit = 0.0;
    for (int i = 0; i < 12; i++)
    {
        if (lights[i].z <= 0.0) continue;
        float far = length(at + 1.5 * bend - lights[i].xy);
        lit += lights[i].z * (0.13 * soft(far - 2.3) + 0.14 * soft(far - 1.5) + 0.2 * soft(far - 0.85));
    }
    color = mix(color, flame, min(lit, 0.5));
    color = mix(color, mix(mirrored, cream, 0.35), 0.75 * rings);
    return vec4(land(color, at), 1.0) * tint * _Color;
}
