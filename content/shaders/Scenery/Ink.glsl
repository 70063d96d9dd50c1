// An ink blot that spreads from up to three drops until it fills the shape of its picture
#property color _Color = 1 1 1 1
#property texture _MainTex = white
// Position (x, y) and radius (z) of each drop
#property vec4 _Drop0 = 0 0 0 0
#property vec4 _Drop1 = 0 0 0 0
#property vec4 _Drop2 = 0 0 0 0
#include Parts/Look

// Distance within which drops flow together
const float round_ = 0.35;

float toDrop(vec4 drop)
{
    if (drop.z <= 0.0) return 9.0;
    vec2 from = position.xy - drop.xy;
    float turn = atan(from.y, from.x) + drop.x;
    return length(from) - drop.z * (1.0 + 0.07 * sin(3.0 * turn) + 0.06 * sin(5.0 * turn + 1.0) + 0.03 * sin(11.0 * turn));
}

float together(float a, float b)
{
    float near = clamp(0.5 + 0.5 * (b - a) / round_, 0.0, 1.0);
    return mix(b, a, near) - round_ * near * (1.0 - near);
}

vec4 paint()
{
    float far = together(together(toDrop(_Drop0), toDrop(_Drop1)), toDrop(_Drop2));
    // Ink is never quite even.
    float pale = 0.1 * cloud(1.3 * position.xy + 7.0) + 0.05 * cloud(4.0 * position.xy);
    vec4 color = tint * _Color;
    color.rgb = mix(color.rgb, vec3(0.3, 0.42, 0.72) * color.a, pale);
    return color * _MainTex(uv).a * cover(far);
}
