#property float Levels = 6 from 1 to 64
#property texture _MainTex = white

vec4 paint()
{
    vec4 c = _MainTex(uv);
    float steps = max(Levels, 1.0);
    return vec4(min(floor(c.rgb * steps + 0.5) / steps, c.a), c.a);
}
