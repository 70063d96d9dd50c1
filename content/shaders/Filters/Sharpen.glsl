#property float Reach = 1 from 0.5 to 4
#property float Strength = 1 from 0 to 8
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    vec2 side = Reach / canvas();
    vec4 c = _MainTex(uv);
    vec3 around = (_MainTex(uv + side).rgb + _MainTex(uv - side).rgb + _MainTex(uv + vec2(side.x, -side.y)).rgb + _MainTex(uv + vec2(-side.x, side.y)).rgb) / 4.0;
    return vec4(c.rgb + (c.rgb - around) * Strength * 1.5, c.a);
}
