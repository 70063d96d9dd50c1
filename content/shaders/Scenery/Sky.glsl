// A soft light in a dark sky. Fills the view, and fades into the colour behind it.
#property color _Color = 1 1 1 1

const vec2 lightAt = vec2(0.42, 0.45);
const float lightReach = 0.8;

vec4 paint()
{
    float light = clamp(1.0 - length(uv - lightAt) / lightReach, 0.0, 1.0);
    return grain(tint * _Color * light);
}
