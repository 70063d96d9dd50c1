// A sky with a gradient of four colours, from the top to the horizon
#property color _Color = 1 1 1 1
#property color _Top = 0.11 0.1 0.28 1
#property color _High = 0.35 0.16 0.4 1
#property color _Low = 0.7 0.27 0.36 1
#property color _Bottom = 0.83 0.38 0.35 1

vec4 paint()
{
    float up = 1.0 - uv.y;
    vec4 color = mix(_Top, _High, smoothstep(0.0, 0.4, up));
    color = mix(color, _Low, smoothstep(0.35, 0.7, up));
    return grain(mix(color, _Bottom, smoothstep(0.68, 1.0, up)) * tint * _Color);
}
