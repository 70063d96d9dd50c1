// A pencil drawing on paper: lines where the picture changes, hatching where it is dark, and a hint of its colours
#property float Mix = 1 from 0 to 1
#property color Paper = 0.97 0.95 0.9 1
#property texture _MainTex = white
#include Parts/Look
#include Parts/Edges

float hatching(float across, float gap)
{
    return smoothstep(0.45, 0.95, abs(2.0 * fract(across / gap) - 1.0));
}

vec4 paint()
{
    vec2 at = uv * canvas();
    // The lines are slightly shaky, and drawn anew six times a second.
    float moment = 2.0 * floor(time * 6.0), wobble = cloud(at / 40.0), pressure = 0.6 + 0.4 * cloud(at / 3.0);
    vec2 place = uv + vec2(sin(at.y / 17.0 + moment + 5.0 * wobble), sin(at.x / 19.0 - moment + 5.0 * wobble)) / canvas();
    vec4 c = _MainTex(uv);
    vec3 drawn = _MainTex(place).rgb;
    float light = brightness(drawn);
    float pencil = 0.85 * smoothstep(0.08, 0.45, brightness(edges(place, 1.2)));
    pencil = max(pencil, 0.3 * pressure * smoothstep(0.8, 0.1, light) * hatching(at.x + at.y + 10.0 * wobble, 7.0));
    pencil = max(pencil, 0.3 * pressure * smoothstep(0.3, 0.0, light) * hatching(at.x - at.y + 14.0 * wobble, 9.0));
    vec3 paper = Paper.rgb * (0.965 + 0.035 * pressure) + 0.8 * (drawn - light);
    return vec4(mix(c.rgb, paper * (1.0 - pencil * vec3(0.85, 0.85, 0.78)), Mix), c.a);
}
