#property float Strength = 10 from 0 to 100
#property float Speed = 1 from 0 to 4
#property float Waves = 4 from 0 to 20
#property float _Travel = 0
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    float turn = 6.2832 * (uv.y * Waves + 0.45 * _Travel);
    return _MainTex(uv + vec2(Strength * (sin(turn) + 0.35 * sin(2.3 * turn + 1.0)) / canvas().x, 0.0));
}
