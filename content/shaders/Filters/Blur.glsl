#property float Amount = 2 from 0 to 20
#property texture _MainTex = white
#include Parts/Look

float reach() { return 4.0 * Amount; }

#include Parts/Soften

#pass the result
vec4 paint()
{
    return mix(_MainTex(uv), _Before(uv), clamp(2.0 * Amount, 0.0, 1.0));
}
