// A picture repeated over its rectangle, as image decorations ask for it.
#property color _Color = 1 1 1 1
#property float _Opacity = 1
#property float RepeatX = 1
#property float RepeatY = 1
#property vec4 _Tile = 1 1 0 0
#property texture _MainTex = white repeat

vec4 paint()
{
    vec2 times = vec2(RepeatX, RepeatY) * _Tile.xy;
    // A picture that fills its rectangle once must not see its far edge over the near one.
    vec2 margin = 0.5 / _MainTexSize;
    vec2 at = mix(uv * times, clamp(uv, margin, 1.0 - margin), vec2(equal(times, vec2(1.0))));
    return _MainTex(at) * tint * _Color * _Opacity;
}
