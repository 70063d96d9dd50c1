// A papered wall in the light of a lamp. A second copy, of which only the lower part is visible, covers the shadows there.
#property color _Color = 1 1 1 1
#property color _Lit = 0.965 0.851 0.627 1
#property color _Dim = 0.878 0.604 0.388 1
// Centre of the light, in units of the screen
#property vec2 _Light = 0 0
// How far the paper has scrolled, in units of the screen
#property float _Slid = 0
// The wall fades out between these two heights.
#property vec2 _Edge = 99 100

vec4 paint()
{
    float far = length((position.xy - _Light) / vec2(12.5, 7.8));
    vec4 color = mix(_Lit, _Dim, smoothstep(0.5, 1.1, far));
    color.rgb *= 1.0 - 0.022 * step(0.5, fract((position.x + _Slid) / 1.9));
    return grain(color) * (1.0 - smoothstep(_Edge.x, _Edge.y, position.y)) * tint * _Color;
}
