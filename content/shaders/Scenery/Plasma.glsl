// Slow currents of deep colour, in a few even steps like layers of paper.
#property color _Color = 1 1 1 1
#property color _Low = 0.08 0.08 0.24 1
#property color _High = 0.42 0.16 0.56 1
#property color _Glint = 0.12 0.5 0.68 1
// Share of the width that is covered. Below 1, the left side is free, as if ink ran in from the right.
#property float _Share = 1

vec4 paint()
{
    vec2 at = (uv - 0.5) * vec2(16.0, 10.0);
    float t = time * 0.35;
    float flow = sin(0.7 * at.x + t) + sin(0.9 * at.y - 0.8 * t) + sin(0.5 * (at.x + at.y) + 1.3 * t)
        + sin(length(at - vec2(3.0 * sin(0.4 * t), 2.0 * cos(0.3 * t))) - 1.6 * t);
    float level = (flow + 4.0) / 8.0 * 9.0, edge = fwidth(level);
    float step = (floor(level) + smoothstep(1.0 - max(edge, 0.02), 1.0, fract(level))) / 9.0;
    vec4 color = mix(_Low, _High, smoothstep(0.15, 0.75, step));
    float shore = uv.x + 0.12 + 0.05 * sin(9.0 * uv.y + t) + 0.03 * sin(23.0 * uv.y - t) - 1.32 * (1.0 - _Share);
    return grain(mix(color, _Glint, smoothstep(0.62, 0.95, step)) * smoothstep(0.0, 0.01, shore) * tint * _Color);
}
