#property float Contrast = 2 from 0 to 4
#property texture _MainTex = white

vec4 paint()
{
    vec4 c = _MainTex(uv);
    // Around a tone below the middle: scenes are dark, and the road must not drown.
    return vec4((c.rgb - 0.35 * c.a) * Contrast + 0.35 * c.a, c.a);
}
