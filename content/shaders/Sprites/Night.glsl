// A picture in the blues of the night, for achievements that are still missing
#property color _Color = 1 1 1 1
#property texture _MainTex = white

const vec3 dark = vec3(0.102, 0.114, 0.227);
const vec3 light = vec3(0.353, 0.376, 0.573);

vec4 paint()
{
    vec4 picture = _MainTex(uv) * tint * _Color;
    float grey = dot(picture.rgb, vec3(0.3, 0.59, 0.11)) / max(picture.a, 0.001);
    return vec4(mix(dark, light, grey) * picture.a, picture.a);
}
