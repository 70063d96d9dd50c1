// Patterns seen with closed eyes: wavy rings of paper in cold or hot colours, or the stripes of a quilt as wide as the sky
#property color _Color = 1 1 1 1
// 0: cold rings; 1: hot rings; 5: the quilt
#property float _Mood = 0
#property vec4 _Scale = 1 1 0 0
#property float _Beat = 0
#property vec2 _Centre = -3.3 2
#property vec2 _Size = 26 17

vec4 pick(int i, vec4 a, vec4 b, vec4 c, vec4 d)
{
    return i == 0 ? a : i == 1 ? b : i == 2 ? c : d;
}

vec4 quilt(int i)
{
    vec3 colors[7] = vec3[7](vec3(0.72, 0.18, 0.29), vec3(0.73, 0.32, 0.1), vec3(0.64, 0.45, 0.06), vec3(0.12, 0.5, 0.31),
        vec3(0.09, 0.46, 0.63), vec3(0.27, 0.32, 0.75), vec3(0.53, 0.22, 0.67));
    return vec4(colors[i], 1.0);
}

vec4 paint()
{
    vec2 at = (uv - 0.5) * _Size;
    bool isQuilt = _Mood > 2.0;
    float wave, disc = 0.0;
    if (isQuilt) wave = at.y / 1.5 + 0.35 * sin(0.55 * at.x * _Scale.x) + _Beat * 0.5;
    else
    {
        vec2 way = at - _Centre;
        float turn = atan(way.y, way.x);
        // The sun or the moon shines through the lids, and covers the centre of the rings.
        disc = 1.0 - smoothstep(1.0, 1.0 + 1.5 * fwidth(way.x), length(way));
        wave = length(way) * 0.9 + 0.28 * sin(5.0 * turn + 0.6 * length(way)) + 0.12 * sin(11.0 * turn) - _Beat;
    }
    float part = fract(wave), edge = max(fwidth(wave), 0.001);
    // Half a ring is added because some graphics cards calculate mod(7.0, 7.0) as 7.0.
    int ring = int(mod(floor(wave) + 0.5, isQuilt ? 7.0 : 4.0));
    vec4 color = isQuilt ? quilt(ring) : _Mood > 0.5
        ? pick(ring, vec4(0.71, 0.23, 0.15, 1), vec4(0.58, 0.19, 0.12, 1), vec4(0.42, 0.09, 0.19, 1), vec4(0.27, 0.06, 0.16, 1))
        : pick(ring, vec4(0.11, 0.41, 0.63, 1), vec4(0.09, 0.34, 0.49, 1), vec4(0.07, 0.23, 0.44, 1), vec4(0.04, 0.13, 0.28, 1));
    float seam = 1.0 - smoothstep(0.02, 0.02 + 1.5 * edge, abs(part - (isQuilt ? 0.12 : 0.0)));
    if (isQuilt) seam *= step(0.4, fract(at.x * 2.2));
    vec4 thread = isQuilt ? vec4(1.0, 0.93, 0.8, 1.0) : _Mood > 0.5 ? vec4(1.0, 0.76, 0.48, 1.0) : vec4(0.75, 0.9, 1.0, 1.0);
    return mix(mix(color, thread, 0.45 * seam), thread, disc) * tint * _Color;
}
