#property float Amount = 32 from 0 to 200
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    vec4 c = _MainTex(uv);
    vec2 at = floor(uv * canvas());
    float moment = mod(floor(time * 24.0), 89.0);
    float speck = random(at + 11.3 * moment) + random(at.yx - 7.9 * moment) - 1.0;
    // Bright parts of a film have less grain.
    return vec4(c.rgb + c.a * speck * Amount / 255.0 * (1.1 - 0.6 * brightness(c.rgb)), c.a);
}
