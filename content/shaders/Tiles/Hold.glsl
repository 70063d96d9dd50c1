// The strip of a hold. Its mesh only contains the side of each vertex and its angle in turns. The shader places them along the
// orbit, from the hold's tile around its turns to the next one, so the mesh doesn't change when tiles move.
#queue 2900
#property color _FillColor = 1 1 1 1
#property vec4 _StartPosition = 0 0 0 1
#property vec4 _EndPosition = 0 0 0 1
#property float _NumVerts = 2
#property float _CCW = 1
#property float _StartTileSize = 1
#property float _EndTileSize = 1
#property float _EntryAngle = 0
#property float _AngleLength = 0
#property float _HoldWidth = 0.4
#property float _StartAlpha = 1
#property float _EndAlpha = 1
#property float _StartWidth = 1
#property float _EndWidth = 1
#property float _Completion = 0
#property texture _MainTex = white
#varying vec3 _Along

const float turn = 6.2831853;
// Width of the line around the empty part, in widths of the strip.
const float lineWidth = 0.08;

#vertex
void place()
{
    float share = uv.y * turn / max(_AngleLength, 1e-4);
    float bearing = _EntryAngle + _CCW * uv.y * turn;
    vec2 outwards = vec2(sin(bearing), cos(bearing));
    float radius = mix(_StartTileSize, _EndTileSize, share);
    float width = _HoldWidth * mix(_StartWidth, _EndWidth, share);
    vec2 centre = mix(_StartPosition.xy, _EndPosition.xy, share);
    // The line is outside the strip.
    float across = (uv.x - 0.5) * (1.0 + 2.0 * lineWidth);
    position = vec3(centre + outwards * (radius + across * width), 0.0);
    // The third value is the length of the strip in widths, if all of it had the radius of this vertex.
    _Along = vec3(share, across, _AngleLength * radius / max(width, 1e-4));
}

#fragment
vec4 paint()
{
    // Round ends: distances in widths from the middle of the strip.
    float across = abs(_Along.y);
    float beyond = max(0.0, 0.5 + lineWidth - min(_Along.x, 1.0 - _Along.x) * _Along.z);
    float edge = sqrt(across * across + beyond * beyond) - 0.5;
    float filled = cover(_Along.x - _Completion);
    vec4 empty = vec4(1.0) * 0.22;
    vec4 rim = mix(vec4(0.6), _FillColor, filled);
    vec4 color = mix(mix(empty, _FillColor * 0.85, filled), rim, cover(-0.1 - edge));
    vec4 line = vec4(0.0, 0.0, 0.0, 0.35) * (1.0 - filled) * cover(edge - lineWidth);
    return mix(line, color, cover(edge)) * mix(_StartAlpha, _EndAlpha, _Along.x);
}
