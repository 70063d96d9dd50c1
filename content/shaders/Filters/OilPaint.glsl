// Brush strokes. Each point gets the average colour of the most uniform of the four corners around it, which keeps edges clear.
#property float Amount = 1 from 0 to 5
#property texture _MainTex = white
#include Parts/Look

void look(vec3 a, vec3 b, vec3 c, vec3 d, inout vec4 best)
{
    vec3 mean = (a + b + c + d) / 4.0, spread = a * a + b * b + c * c + d * d - 4.0 * mean * mean;
    float unrest = spread.r + spread.g + spread.b;
    if (unrest < best.a) best = vec4(mean, unrest);
}

vec4 paint()
{
    vec2 place = uv * canvas(), side = 3.5 * Amount / canvas();
    // Strokes lead down to the right in some places, and up in others.
    float stroke = mix(cloud(vec2(place.x + place.y, 5.0 * (place.x - place.y)) / 40.0),
        cloud(vec2(place.x - place.y, 5.0 * (place.x + place.y)) / 40.0), smoothstep(0.4, 0.6, cloud(place / 90.0))) - 0.5;
    vec2 at = uv + side * stroke;
    vec4 middle = _MainTex(at), best = vec4(0.0, 0.0, 0.0, 1000.0);
    vec3 right = _MainTex(at + vec2(side.x, 0.0)).rgb, left = _MainTex(at - vec2(side.x, 0.0)).rgb;
    vec3 above = _MainTex(at + vec2(0.0, side.y)).rgb, below = _MainTex(at - vec2(0.0, side.y)).rgb;
    look(middle.rgb, right, above, _MainTex(at + side).rgb, best);
    look(middle.rgb, left, below, _MainTex(at - side).rgb, best);
    look(middle.rgb, right, below, _MainTex(at + vec2(side.x, -side.y)).rgb, best);
    look(middle.rgb, left, above, _MainTex(at + vec2(-side.x, side.y)).rgb, best);
    return vec4(best.rgb * (1.0 + 0.25 * min(Amount, 1.5) * stroke), middle.a);
}
