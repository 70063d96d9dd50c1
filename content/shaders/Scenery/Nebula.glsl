// Grey clouds, to be coloured by a palette. They repeat without a seam, so they can drift endlessly.
#property color _Color = 1 1 1 1
#property float _ScrollX = 0
#property float _ScrollY = 0
#property float _Cells = 4

float chance(vec2 cell, float cells)
{
    return fract(sin(dot(mod(cell, cells), vec2(127.1, 311.7))) * 43758.5453);
}

float noise(vec2 at, float cells)
{
    vec2 cell = floor(at), part = at - cell;
    part *= part * (3.0 - 2.0 * part);
    float low = mix(chance(cell, cells), chance(cell + vec2(1.0, 0.0), cells), part.x);
    return mix(low, mix(chance(cell + vec2(0.0, 1.0), cells), chance(cell + 1.0, cells), part.x), part.y);
}

vec4 paint()
{
    vec2 at = uv - vec2(_ScrollX, _ScrollY);
    float cloud = 0.0, share = 0.55, cells = _Cells;
    for (int i = 0; i < 4; i++, share *= 0.5, cells *= 2.0) cloud += share * noise(at * cells, cells);
    // Use only a few shades, so that it looks like cut paper instead of smoke.
    float step = floor(smoothstep(0.38, 0.8, cloud) * 4.0) / 4.0;
    return tint * _Color * step;
}
