// A picture that fills a round window, cropped where it is too wide or too high
#property color _Color = 1 1 1 1
#property texture _MainTex = clear
// Aspect ratio of the picture divided by that of its quad
#property float _Ratio = 1

vec4 paint()
{
    vec2 share = _Ratio > 1.0 ? vec2(1.0 / _Ratio, 1.0) : vec2(1.0, _Ratio);
    return _MainTex(0.5 + (uv - 0.5) * share) * tint * _Color * cover(length(uv - 0.5) - 0.5);
}
