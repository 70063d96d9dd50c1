// Replaces each shade of grey by a colour of the palette, which goes from the colour for black to the one for white.
#property texture _Palette = white
#property texture _Palette2 = white
#property float _Interp = 0
#property texture _MainTex = black

vec4 paint()
{
    vec4 source = _MainTex(uv);
    vec2 at = vec2(dot(source.rgb, vec3(0.299, 0.587, 0.114)), 0.5);
    return mix(_Palette(at), _Palette2(at), _Interp) * source.a;
}
