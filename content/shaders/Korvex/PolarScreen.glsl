// Bends the picture into a tunnel: its width goes around the centre, its height from the centre outwards.
#property vec4 _ScreenResolution = 1280 720 0 0
#property texture _MainTex = black repeat

vec4 paint()
{
    vec2 at = (uv - 0.5) * vec2(_ScreenResolution.x / _ScreenResolution.y, 1.0);
    // Both halves show the same half of the picture, mirrored, so that no seam runs through the tunnel.
    float turn = abs(atan(at.x, -at.y)) / 3.14159265;
    return _MainTex(vec2(turn, length(at)));
}
