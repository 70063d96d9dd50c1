// A picture in grey and a little darker, for worlds that are still closed
#property color _Color = 1 1 1 1
#property texture _MainTex = white

vec4 paint()
{
    vec4 picture = _MainTex(uv) * tint * _Color;
    return vec4(vec3(dot(picture.rgb, vec3(0.3, 0.59, 0.11)) * 0.8), picture.a);
}
