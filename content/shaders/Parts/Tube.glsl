// The bulging glass of an old television.
vec2 bulge(float amount)
{
    vec2 at = 2.0 * uv - 1.0;
    return 0.5 + 0.5 * at * (1.0 + amount * at.yx * at.yx);
}

// 1 on the glass, 0 outside of its round corners.
float glass(vec2 at)
{
    vec2 edge = max(abs(2.0 * at - 1.0) - 0.9, 0.0) * 10.0;
    return 1.0 - smoothstep(0.85, 1.0, length(edge));
}

// So many lines, each darker at its edges; it fades where they are too thin to be seen.
float scanLines(vec2 at, float count, float depth)
{
    float fine = clamp(screenSize.y / count - 1.5, 0.0, 1.0);
    return 1.0 - depth * fine * (0.5 + 0.5 * cos(6.2832 * at.y * count));
}
