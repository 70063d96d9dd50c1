// A heavily compressed video: blocks with few colours, some of which show another part of the picture
#property float Amount = 3 from 0 to 10
#property texture _MainTex = black
#include Parts/Look

vec4 paint()
{
    vec2 cells = canvas() / 16.0, block = floor(uv * cells);
    float moment = floor(time * 8.0), chance = random(block + 17.0 * moment);
    float strayed = step(1.0 - 0.015 * Amount, chance);
    vec2 stray = (vec2(random(block + moment), random(block.yx + moment)) - 0.5) * 0.02 * Amount * strayed;
    vec4 sharp = _MainTex(uv + stray), flat_ = _MainTex((block + 0.5) / cells + stray);

    float share = clamp(Amount / 5.0, 0.0, 1.0);
    // Compression affects colour more than brightness.
    vec3 c = flat_.rgb + brightness(sharp.rgb) - brightness(flat_.rgb);
    c = mix(sharp.rgb, c, clamp(2.0 * share, 0.0, 1.0));
    vec2 small = floor(uv * cells * 4.0);
    c = mix(c, _MainTex((small + 0.5) / cells / 4.0 + stray).rgb, 0.75 * share);
    float steps = mix(48.0, 10.0, share);
    return vec4(mix(c, floor(c * steps + 0.5) / steps, clamp(4.0 * share, 0.0, 1.0)), sharp.a);
}
