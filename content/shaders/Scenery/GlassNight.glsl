// Mountains of glass at night, symmetrical about a vertical line
#property color _Color = 1 1 1 1
// Size of the rectangle, in units of the screen
#property vec2 _Size = 40 12
// Distance of the view from the line of symmetry (x) and from the ground (y), in units of the screen; the song's beat (z);
// opacity of the mountains (w)
#property vec4 _View = 0 0 0 1
#include Parts/Look

const vec3 top = vec3(0.04, 0.05, 0.16), low = vec3(0.16, 0.12, 0.4);
const vec3 shade = vec3(0.12, 0.095, 0.32), facet = vec3(0.33, 0.26, 0.66);
const float halfLineWidth = 0.018;

// Soft edges. cover() doesn't work here, because distances jump between two cells.
float soft(float distance, float blur) { return clamp(0.5 - distance / blur, 0.0, 1.0); }

// One mountain range, with a peak in each cell. Each peak has two sides, one of which faces the star.
vec3 range(vec3 below, vec2 at, float width, float height, float seed, float light, float pixelSize)
{
    // Slopes are never steeper than 2, so edges are soft over less than 3 pixels.
    if (at.y > height + halfLineWidth + 1.5 * pixelSize) return below;
    float cell = floor(at.x / width);
    for (float i = -1.0; i <= 1.0; i += 1.0)
    {
        float number = abs(cell + i + 0.5), chance = random(vec2(number, seed)), other = random(vec2(seed, number));
        // On the other side of the line, the same peak is mirrored.
        float side = cell + i + 0.5 < 0.0 ? -1.0 : 1.0;
        float from = side * at.x - (number + 0.5 * (chance - 0.5)) * width;
        float peak = height * (0.55 + 0.45 * other), slope = peak / width * 1.25;
        float far = at.y - peak + abs(from) * slope, blur = pixelSize * (1.0 + slope);
        if (far > halfLineWidth + 0.5 * blur) continue;
        // A slanting crease runs down from each peak.
        float crease = from + (peak - at.y) * (0.5 * chance - 0.1);
        // Each peak glints on one of eight beats.
        float glint = exp(-2.5 * mod(_View.z + floor(8.0 * chance), 8.0));
        vec3 color = mix(shade, facet, crease < 0.0 ? 0.62 + 0.38 * glint : 0.12 + 0.2 * other) * light;
        color = mix(color, below, 0.25 + 0.5 * smoothstep(0.6 * peak, -1.5, at.y));
        below = mix(below, color, soft(far, blur) * _View.w);
        below += vec3(0.2, 0.17, 0.42) * light * soft(abs(far) - halfLineWidth, blur) * _View.w;
    }
    return below;
}

vec4 paint()
{
    vec2 at = (uv - 0.5) * _Size;
    float pixelSize = fwidth(at.y);
    // The light near the ground fades together with the mountains.
    vec3 color = mix(mix(top, low, 0.2 + 0.8 * _View.w), top, smoothstep(-4.0, 4.0, at.y));
    color = range(color, vec2(at.x + 0.1 * _View.x, at.y + 3.4 + 0.06 * _View.y), 3.4, 4.6, 3.0, 0.7, pixelSize);
    color = range(color, vec2(at.x + 0.2 * _View.x, at.y + 4.6 + 0.12 * _View.y), 2.6, 3.6, 7.0, 1.0, pixelSize);
    color = range(color, vec2(at.x + 0.3 * _View.x, at.y + 5.6 + 0.18 * _View.y), 2.1, 2.8, 5.0, 1.3, pixelSize);
    return grain(vec4(color, 1.0) * tint * _Color);
}
