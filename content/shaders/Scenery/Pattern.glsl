// A picture that goes on in all directions, or round and round. It has to fit itself at its edges.
#property color _Color = 1 1 1 1
#property texture _MainTex = white repeat
// How far it has scrolled, in units of the world.
#property float _XOffset = 0
#property float _YOffset = 0
// So many pictures stand in the place of one, each way.
#property float _Tile = 1
// 1 bends it around the middle.
#property float _Polar = 0

const float PixelsPerUnit = 200.0, Turn = 6.2831853, RoundWidth = 14.4;

// Rings of equal pictures that shrink towards the middle. "from" is where the circle is cut: the picture jumps there.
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
