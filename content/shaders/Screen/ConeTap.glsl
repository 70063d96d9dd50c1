// The average of four places around each pixel, so far apart as it is told: a blur, when it is done more than once.
#property float _Spread = 1
#property texture _MainTex = white

vec4 paint()
{
    vec2 far = _Spread / _MainTexSize;
    return (_MainTex(uv - far) + _MainTex(uv + far) + _MainTex(uv + far * vec2(1, -1)) + _MainTex(uv + far * vec2(-1, 1))) / 4;
}
