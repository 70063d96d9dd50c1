// Softens the picture in four passes: across and down, then again with wider steps. The filter tells how far with reach().
#property texture _Before = white

#pass across
vec4 paint()
{
    vec2 side = vec2(0.25 * reach(), 0.0) / canvas();
    return 0.28 * _MainTex(uv) + 0.24 * (_MainTex(uv - side) + _MainTex(uv + side)) + 0.12 * (_MainTex(uv - 2.0 * side) + _MainTex(uv + 2.0 * side));
}

#pass down
vec4 paint()
{
    vec2 side = vec2(0.0, 0.25 * reach()) / canvas();
    return 0.28 * _Before(uv) + 0.24 * (_Before(uv - side) + _Before(uv + side)) + 0.12 * (_Before(uv - 2.0 * side) + _Before(uv + 2.0 * side));
}

#pass across, wide
vec4 paint()
{
    vec2 side = vec2(0.75 * reach(), 0.0) / canvas();
    return 0.28 * _Before(uv) + 0.24 * (_Before(uv - side) + _Before(uv + side)) + 0.12 * (_Before(uv - 2.0 * side) + _Before(uv + 2.0 * side));
}

#pass down, wide
vec4 paint()
{
    vec2 side = vec2(0.0, 0.75 * reach()) / canvas();
    return 0.28 * _Before(uv) + 0.24 * (_Before(uv - side) + _Before(uv + side)) + 0.12 * (_Before(uv - 2.0 * side) + _Before(uv + 2.0 * side));
}
