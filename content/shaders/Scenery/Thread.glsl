// A thread that hangs across the view, from u = 0 to u = 1. A glow runs along it.
#property color _Color = 1 1 1 1
#property float _FadeApex = -0.5
#property float _FadeScale = 0.5
// 1 makes the glow shorter.
#property float _RingEffect = 0
// Number of waves along the thread, and the phase at its start, in waves
#property float _Waves = 1.6
#property float _Phase = 0
// Size of the rectangle, in world units
#property vec2 _Size = 24 2.4

const float halfWidth = 0.022;
const float unlit = 0.22;

vec4 paint()
{
    float turn = 6.2832 * (_Waves * uv.x + _Phase), height = 0.36 * _Size.y;
    float slope = 6.2832 * _Waves / _Size.x * height * cos(turn);
    float far = abs((uv.y - 0.5) * _Size.y - height * sin(turn)) / sqrt(1.0 + slope * slope);
    float glow = max(0.0, 1.0 - abs(uv.x - _FadeApex) / _FadeScale);
    glow = mix(glow, glow * glow, _RingEffect);
    float line = cover(far - halfWidth * (1.0 + glow)) * mix(unlit, 0.62, glow);
    float halo = glow * 0.25 * exp(-far * far / 0.03);
    vec4 color = mix(tint, vec4(tint.a), 0.2 * glow * cover(far - halfWidth * 0.6));
    return color * _Color * min(1.0, line + halo);
}
