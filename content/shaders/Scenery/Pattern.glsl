// A picture that repeats in all directions, or in rings around the middle. Its opposite edges have to match.
#property color _Color = 1 1 1 1
#property texture _MainTex = white repeat
// How far it has scrolled, in world units
#property float _XOffset = 0
#property float _YOffset = 0
// Number of repetitions in the space of one picture, in each direction
#property float _Tile = 1
// 1 bends the rows into rings around the middle.
#property float _Polar = 0

const float PixelsPerUnit = 200.0, Turn = 6.2831853, RoundWidth = 14.4;

// All rings have the same number of pictures, which shrink towards the middle. The circle has its seam on the left if "from" is
// 1, and on the right if it is -1.
vec2 around(vec2 place, vec2 size, float from)
{
    float count = max(1.0, floor(RoundWidth / size.x));
    float turn = atan(place.y * from, place.x * from) / Turn + (from < 0.0 ? 0.5 : 0.0);
    float ring = log(max(length(place), 0.01)) / Turn;
    return vec2(turn, ring * size.x / size.y) * count;
}

vec4 paint()
{
    vec2 size = _MainTexSize / PixelsPerUnit / max(_Tile, 1.0), scroll = vec2(_XOffset, _YOffset) / size + 0.5;
    vec4 even = _MainTex(position.xy / size + scroll);
    vec4 right = _MainTex(around(position.xy, size, 1.0) + scroll), left = _MainTex(around(position.xy, size, -1.0) + scroll);
    return mix(even, position.x < 0.0 ? left : right, _Polar) * tint * _Color;
}
