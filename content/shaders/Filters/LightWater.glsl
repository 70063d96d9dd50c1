// A view under water: light ripples over everything, and the picture sways a little.
#property float Strength = 1 from 0 to 4
#property float Speed = 1 from 0 to 4
#property float _Travel = 0
#property texture _MainTex = white
#include Parts/Look

// Bright seams where two layers of waves meet.
float seams(vec2 at, vec2 drift)
{
    float one = cloud(at + drift * _Travel), other = cloud(at * 1.37 - drift.yx * _Travel + 31.0);
    return pow(1.0 - abs(one - other), 9.0);
}

vec4 paint()
{
    vec2 at = uv * vec2(screenSize.x / screenSize.y, 1.0), sway = vec2(sin(12.0 * at.y + _Travel), cos(9.0 * at.x + 1.3 * _Travel));
    float light = seams(7.0 * at + 0.35 * sway, vec2(0.5, 0.3)) * (0.35 + seams(4.0 * at - 0.3 * sway, vec2(-0.3, 0.4)));
    vec4 c = _MainTex(uv + 0.0015 * Strength * sway);
    vec3 sea = mix(c.rgb, c.rgb * vec3(0.75, 1.0, 1.08) + vec3(0.0, 0.02, 0.04), clamp(0.6 * Strength, 0.0, 1.0));
    return vec4(sea + light * Strength * 0.3 * vec3(0.5, 0.9, 1.0) * (0.35 + 0.5 * brightness(c.rgb)), c.a);
}
