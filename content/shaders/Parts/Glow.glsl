// Spreads what tubes() gives, across and down. The filter tells how far with reach().
#property texture _Before = black

vec4 spread(vec2 side)
{
    return 0.2 * _Before(uv) + 0.18 * (_Before(uv - side) + _Before(uv + side))
        + 0.13 * (_Before(uv - 2.0 * side) + _Before(uv + 2.0 * side)) + 0.09 * (_Before(uv - 3.0 * side) + _Before(uv + 3.0 * side));
}

#pass alone
vec4 paint() { return vec4(tubes(), 1.0); }

#pass across
vec4 paint() { return spread(vec2(0.33 * reach(), 0.0) / canvas()); }

#pass down
vec4 paint() { return spread(vec2(0.0, 0.33 * reach()) / canvas()); }
