#property float PixelSize = 4 from 1 to 40
#property texture _MainTex = white
#include Parts/Look

vec4 paint()
{
    if (PixelSize <= 1.0) return _MainTex(uv);
    vec2 cells = canvas() / PixelSize, corner = floor(uv * cells);
    // Take four samples for each large pixel, so that thin things don't flicker when they move.
    return (_MainTex((corner + vec2(0.25, 0.3)) / cells) + _MainTex((corner + vec2(0.7, 0.25)) / cells)
        + _MainTex((corner + vec2(0.3, 0.75)) / cells) + _MainTex((corner + vec2(0.75, 0.7)) / cells)) / 4.0;
}
