#property float Strength = 1 from 0 to 1
#property texture _MainTex = white

vec4 paint()
{
    vec4 c = _MainTex(uv);
    return vec4(mix(c.rgb, c.a - c.rgb, Strength), c.a);
}
