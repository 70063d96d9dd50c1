// Sharp in the middle, and more blurred towards the edges
#property float FocusSize = 0.5 from 0.1 to 2
#property vec2 Centre = 0.5 0.5
#property texture _MainTex = white
#include Parts/Look

float reach() { return 11.0; }

#include Parts/Soften

#pass the result
vec4 paint()
{
    float away = length((uv - Centre) * vec2(screenSize.x / screenSize.y, 1.0));
    return mix(_MainTex(uv), _Before(uv), smoothstep(0.35 * FocusSize, 0.35 * FocusSize + 0.3, away));
}
