#property float Size = 1 from 0.1 to 20
#property texture _MainTex = white
#include Parts/Look

float reach() { return 6.0 * Size; }

#include Parts/Soften

#pass the result
vec4 paint()
{
    return mix(_MainTex(uv), _Before(uv), clamp(3.0 * Size - 0.3, 0.0, 1.0));
}
