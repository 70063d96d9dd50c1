// Up to three mirrors that fold the picture behind them, and the star from which they hang. The area between them is unchanged.
#property texture _Behind = behind
#property color _Color = 1 1 1 1
// Size of the rectangle, in units of the screen
#property vec2 _Size = 40 12
// Mirrors: direction from the middle of the view to the edge (x, y), distance of the edge (z), opacity (w, 0 for no mirror)
#property vec4 _Below = 0 -1 9 0
#property vec4 _Left = -1 0 9 0
#property vec4 _Right = 1 0 9 0
// How far each mirror leans back: 1 shows things at their full height, 2 at half of it
#property vec4 _Lean = 1 1 1 0
// Brightness of the images (x), how much of their own colours they keep (y), how much each side of the water's edge
// also shows the other one (z)
#property vec4 _Image = 0.55 0.2 0 0
// The star: position (x, y), size (z) and brightness (w)
#property vec4 _Star = 0 3 1 1

#include Parts/Look

const vec3 glass = vec3(0.5, 0.4, 0.95), depths = vec3(0.045, 0.035, 0.13), edge = vec3(0.62, 0.55, 0.95), gold = vec3(1.0, 0.82, 0.48);
// Brightness of the images in the water, the left and the right mirror. They differ, as if each had its own cut.
const vec3 cut = vec3(0.9, 1.15, 1.0);

// Draws the star. The path and the planets, which are brighter than the night, stay in front of it.
vec3 star(vec3 below, vec2 at, float strength)
{
    vec2 from = abs(at - _Star.xy) / max(_Star.z, 0.001);
    float far = length(from), light = strength * _Star.w * (1.0 - smoothstep(0.4, 0.6, max(below.r, max(below.g, below.b))));
    float rays = sqrt(from.x) + sqrt(from.y) - 1.0;
    below += gold * light * (0.34 * exp(-2.2 * far) + 0.16 * exp(-0.8 * far));
    // "rays" is steep near the star's points. Dividing it by its change per pixel makes the edge equally soft everywhere.
    float soft = clamp(0.5 - rays / max(fwidth(rays), 0.001), 0.0, 1.0) * step(far, 1.2);
    return mix(below, mix(gold, vec3(1.0), exp(-5.0 * far)), soft * min(1.0, light));
}

vec3 pictureAt(vec2 place)
{
    // Beyond the edges of the view, the picture continues as its own mirror image.
    vec2 view = vec2(5.0 * screenSize.x / screenSize.y, 5.0);
    place = abs(mod(place - view, 4.0 * view) - 2.0 * view) - view;
    return straight(_Behind(place / (2.0 * view) + 0.5)).rgb;
}

// Colours as in cold glass
vec3 imageOf(vec3 seen, float light)
{
    vec3 cold = glass * (0.3 * brightness(seen) + 0.7 * max(seen.r, max(seen.g, seen.b)));
    return depths * (1.0 - _Image.y) + mix(cold, seen, _Image.y) * light;
}

vec4 paint()
{
    vec2 at = (uv - 0.5) * _Size, place = at;
    vec4 mirrors[3] = vec4[3](_Below, _Left, _Right);
    vec3 here = straight(_Behind(gl_FragCoord.xy / screenSize)).rgb, color = here;
    float light = 1.0, clear = 0.0, toEdge = 1e3;
    // An image in one mirror may be reflected by another one.
    for (int pass = 0; pass < 2; pass++)
    {
        int hit = -1, next = -1;
        float beyond = 0.0, other = 0.0;
        for (int i = 0; i < 3; i++)
        {
            float far = dot(place, mirrors[i].xy) - mirrors[i].z;
            if (mirrors[i].w <= 0.0) continue;
            if (pass == 0) toEdge = min(toEdge, abs(far));
            if (far <= other) continue;
            if (far > beyond) { other = beyond; next = hit; beyond = far; hit = i; }
            else { other = far; next = i; }
        }
        if (hit < 0) break;
        if (pass == 0)
        {
            toEdge = next < 0 ? beyond : min(beyond, (beyond - other) / length(mirrors[hit].xy - mirrors[next].xy));
            clear = mirrors[hit].w;
            // If the mirror leans back, distant parts of the image fade into the dark.
            light = 1.0 - smoothstep(2.0, 6.0, beyond * (_Lean[hit] - 1.0));
        }
        place -= (1.0 + _Lean[hit]) * beyond * mirrors[hit].xy;
        light *= _Image.x * mix(cut[hit], 1.0, _Image.y);
    }
    if (clear > 0.0) color = mix(color, imageOf(pictureAt(place), light), clear);
    if (_Image.z > 0.0)
    {
        vec2 across = at - 2.0 * (dot(at, _Below.xy) - _Below.z) * _Below.xy;
        color = star(mix(color, max(here, pictureAt(across)), _Image.z), across, 0.6 * _Image.z);
    }
    color = star(color, at, 1.0);
    // Calculated in pixels. cover() doesn't work here, because the distance jumps between mirrors.
    float line = clamp(1.6 - toEdge * screenSize.y / 10.0, 0.0, 1.0);
    return vec4(color + edge * line * 0.6 * (1.0 - _Image.y) * smoothstep(0.2, 1.0, distance(at, _Star.xy)), 1.0) * tint * _Color;
}
