// A video that fills the view. If its shape differs, it is cropped on two sides.
#property texture _Brightness = black
#property texture _Blue = black
#property texture _Red = black

vec4 paint()
{
    vec2 times = screenSize / _BrightnessSize;
    vec2 at = (uv - 0.5) * times / max(times.x, times.y) + 0.5;
    // The rows of a video start at the top.
    at.y = 1.0 - at.y;
    float light = 1.1644 * (_Brightness(at).r - 0.0627);
    float blue = _Blue(at).r - 0.502, red = _Red(at).r - 0.502;
    vec3 color = light + vec3(1.7927 * red, -0.2132 * blue - 0.5329 * red, 2.1124 * blue);
    return vec4(clamp(color, 0.0, 1.0), 1.0) * tint;
}
