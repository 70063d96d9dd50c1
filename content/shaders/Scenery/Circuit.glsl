// A circuit board with wires, torn in up to ten places. The parts after a tear have moved up along it.
#property color _Color = 1 1 1 1
// Size of the rectangle, in units of the screen
#property vec2 _Size = 26 17
// Position of the camera (x, y), world units per unit of the screen (z), and the song's beat (w)
#property vec4 _View = 0 0 1 0
// Number of earlier tears, which are complete and not among those below
#property float _Shift = 0
// From 0 to 1, the parts slide on until each wire meets the next one.
#property float _Slide = 0
// Brightness of the wires
#property float _Power = 0.7
// Tears: where they cross the path (x, y), how far they are open (z, negative for no tear), and how much shows as a hairline (w)
#property vec4 _Tear0 = 0 0 -1 0
#property vec4 _Tear1 = 0 0 -1 0
#property vec4 _Tear2 = 0 0 -1 0
#property vec4 _Tear3 = 0 0 -1 0
#property vec4 _Tear4 = 0 0 -1 0
#property vec4 _Tear5 = 0 0 -1 0
#property vec4 _Tear6 = 0 0 -1 0
#property vec4 _Tear7 = 0 0 -1 0
#property vec4 _Tear8 = 0 0 -1 0
#property vec4 _Tear9 = 0 0 -1 0
#include Parts/Look

// How much a step of the path at 60 degrees differs from a step straight on
const vec2 step60 = vec2(-0.75, 1.299);
const vec2 along = vec2(-0.5, 0.866), across = vec2(0.866, 0.5);
const float spacing = 2.598;
const vec3 ground = vec3(0.063, 0.141, 0.106), track = vec3(0.173, 0.42, 0.275), chip = vec3(0.09, 0.22, 0.155);
const vec3 lime = vec3(0.792, 1.0, 0.353), gap = vec3(0.02, 0.031, 0.027);

// Soft over one pixel. cover() doesn't work here, because positions jump between the parts.
float soft(float far) { return clamp(0.5 - far * screenSize.y / (10.0 * _View.z), 0.0, 1.0); }

float zigzag(float s) { return 0.7 * (abs(fract(s / 3.0 + 0.25) * 2.0 - 1.0) * 2.0 - 1.0); }

float toTrack(vec2 at)
{
    vec2 cell = floor(at / vec2(5.2, 1.25));
    float chance = random(cell + 7.0);
    if (chance < 0.4) return 1e3;
    vec2 p = at - cell * vec2(5.2, 1.25) - vec2(0.0, 0.3);
    float from = 0.4 + 1.2 * chance, bend = 1.6 + 1.8 * chance, rise = clamp(p.x - bend, 0.0, 0.5);
    float line = abs(p.y - rise) * (rise > 0.0 && rise < 0.5 ? 0.707 : 1.0) - 0.05;
    return min(max(line, max(from - p.x, p.x - 4.9)), length(p - vec2(from, 0.0)) - 0.13);
}

float toChip(vec2 at)
{
    vec2 cell = floor(at / vec2(8.5, 4.4));
    vec2 far = abs(at - (cell + 0.5) * vec2(8.5, 4.4)) - vec2(1.0, 0.65);
    return random(cell) < 0.5 ? 1e3 : length(max(far, 0.0)) + min(max(far.x, far.y), 0.0) - 0.1;
}

vec3 wires(vec3 below, vec2 at)
{
    float wave = 0.8 * sin(0.42 * at.x) + 0.25 * sin(0.9 * at.x + 1.0), slope = 0.336 * cos(0.42 * at.x) + 0.225 * cos(0.9 * at.x + 1.0);
    float number = floor((at.y - wave) / spacing + 0.5);
    float far = abs(at.y - wave - number * spacing) / sqrt(1.0 + slope * slope);
    float kind = mod(number, 3.0);
    vec3 color = kind < 0.5 ? vec3(0.84, 0.43, 0.17) : kind < 1.5 ? vec3(0.96, 0.27, 0.46) : vec3(0.74, 0.56, 0.1);
    // A bright spot passes every eight beats.
    float spark = exp(-14.0 * abs(fract(at.x / 24.0 - _View.w / 8.0 + 0.37 * number) - 0.5));
    color *= (0.84 + 0.16 * spark) * _Power;
    below = mix(below, gap, soft(far - 0.2));
    return mix(below, color, soft(far - 0.13));
}

vec4 paint()
{
    vec2 from = (uv - 0.5) * _Size, at = from * _View.z + _View.xy;
    vec2 slid = mix(step60, vec2(0.0, spacing), _Slide), moved = _Shift * slid;
    vec4 tears[10] = vec4[10](_Tear0, _Tear1, _Tear2, _Tear3, _Tear4, _Tear5, _Tear6, _Tear7, _Tear8, _Tear9);
    float torn = 1e3, hair = 1e3;
    for (int i = 0; i < 10; i++)
    {
        if (tears[i].z < 0.0) continue;
        vec2 local = at - tears[i].xy;
        float s = dot(local, along), side = dot(local, across) + zigzag(s);
        if (side > 0.0) moved += tears[i].z * slid;
        if (tears[i].z > 0.0) torn = min(torn, abs(side));
        else if (tears[i].w > 0.0) hair = min(hair, max(abs(side), abs(s) - 9.0 * tears[i].w));
    }
    vec2 place = at - moved;
    vec3 color = mix(ground, chip, soft(toChip(place - 0.9 * _View.xy)));
    color = mix(color, track, soft(toTrack(place - 0.9 * _View.xy)));
    color = wires(color, place - 0.7 * _View.xy);
    float open = 1.0 - _Slide;
    color = mix(color, gap, soft(torn - 0.17 * open) * step(0.01, open));
    color = mix(color, lime, soft(torn - 0.06 * open) * step(0.01, open));
    color = mix(color, vec3(1.0), 0.8 * soft(hair - 0.02));
    // Pins along the board's lower edge, nearer to the viewer than the path
    float pin = abs(fract((from.x + 1.2 * _View.x / _View.z) / 1.1) - 0.5) * 1.1 - 0.3;
    color = mix(color, gap, soft(_View.z * max(from.y + 4.45, min(pin, from.y + 4.7))));
    return vec4(color, 1.0) * tint * _Color;
}
