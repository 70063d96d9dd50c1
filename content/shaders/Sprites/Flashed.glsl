// A picture that turns white for a moment.
#property color _Color = 1 1 1 1
#property float _Flash = 0
#property texture _MainTex = white

vec4 paint()
{
    vec4 c = _MainTex(uv) * tint * _Color;
    return vec4(mix(c.rgb, vec3(c.a), _Flash), c.a);
}
