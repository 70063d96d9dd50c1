#property float Strength = 1 from 0 to 1
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    vec4 c = _MainTex(uv);
    return vec4(mix(c.rgb, vec3(brightness(c.rgb)), Strength), c.a);
}
