// What most filters need. They give sizes in pixels of a picture 720 high, so that they look alike on every screen.
vec2 canvas() { return vec2(720.0 * screenSize.x / screenSize.y, 720.0); }

float brightness(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }

// From 0 to 1, always the same for the same place.
float random(vec2 at)
{
    vec3 mixed = fract(at.xyx * 0.1031);
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.z);
}

// The same without jumps between whole numbers.
float cloud(vec2 at)
{
    vec2 cell = floor(at), place = fract(at);
    place *= place * (3.0 - 2.0 * place);
    float below = mix(random(cell), random(cell + vec2(1.0, 0.0)), place.x);
    float above = mix(random(cell + vec2(0.0, 1.0)), random(cell + 1.0), place.x);
    return mix(below, above, place.y);
}

// Darker towards the corners.
vec3 vignette(vec3 c, float amount)
{
    vec2 at = uv * (1.0 - uv);
    return c * mix(1.0, clamp(pow(16.0 * at.x * at.y, 0.35), 0.0, 1.0), amount);
}
