// A soft light in a dark sky, and the orbits of a distant planetary system. Fills the view, and fades into the colour behind it.
#property color _Color = 1 1 1 1
// Centre of the orbits, relative to the middle of the view, in tenths of its height
#property vec2 _Centre = 4.44 3.06
// How far the orbits have stayed behind the camera (x, y), and the cosine (z) and sine (w) of its rotation
#property vec4 _View = 0 0 1 0

const vec2 lightAt = vec2(0.42, 0.45);
const float lightReach = 0.8;

const float firstOrbit = 1.67;
const float orbitStep = 1.64;
const float lastOrbit = 12.0;

vec4 orbits(vec2 at)
{
    at = vec2(at.x * _View.z - at.y * _View.w, at.x * _View.w + at.y * _View.z) + _View.xy;
    float far = distance(at, _Centre);
    float number = clamp(round((far - firstOrbit) / orbitStep), 0.0, lastOrbit);
    float halfWidth = mod(number, 2.0) == 1.0 ? 0.014 : 0.008;
    float edge = abs(far - firstOrbit - number * orbitStep) - halfWidth;
    return vec4(cover(edge) * (0.055 - 0.004 * number));
}

vec4 paint()
{
    float light = clamp(1.0 - length(uv - lightAt) / lightReach, 0.0, 1.0);
    vec2 at = (uv - 0.5) * vec2(screenSize.x / screenSize.y, 1.0) * 10.0;
    return grain(over(orbits(at), tint * _Color * light));
}
