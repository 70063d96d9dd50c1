// Faint blue light over everything behind it. Darkness looks like ink instead of black, and things seem further away.
#blend screen
#property color _Color = 1 1 1 1
#property color _Top = 0.09 0.1 0.23 1
#property color _Bottom = 0.03 0.035 0.085 1

vec4 paint()
{
    return grain(mix(_Bottom, _Top, smoothstep(0.2, 0.8, uv.y)) * tint * _Color);
}
