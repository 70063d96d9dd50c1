// Averages four points around each pixel, at the given distance. Repeated, it blurs the picture.
#property float _Spread = 1
#property texture _MainTex = white

vec4 paint()
{
    vec2 far = _Spread / _MainTexSize;
    return (_MainTex(uv - far) + _MainTex(uv + far) + _MainTex(uv + far * vec2(1, -1)) + _MainTex(uv + far * vec2(-1, 1))) / 4;
}
