// A tile of the path. The mesh only defines which area to draw. The shape is calculated from the tile's two arms, so that joints,
// ends and lines are smooth at any size. Depth is 0 on the arms' centre lines, 1 on the edge, and 2 where the shadow ends.
#property color _Color = 1 1 1 1
#property color _ShadowColor = 0 0 0 0.45
#property color _CommentColor = 0 0 0 0
#property color _LightColor = 0 0 0 0
#property color _IconColor = 1 1 1 1
// Colour of edges and seams, for dark paths on light backgrounds
#property color _RimColor = 0 0 0 0
#property vec4 _Arms = 0 0 0 0
#property vec4 _IconPart = 0 0 0 0
#property vec4 _IconOutlinePart = 0 0 0 0
#property vec4 _UV2Offset = 0 0 0 0
// The part of _TileTex to show, if the tile is a picture
#property vec4 _TilePart = 0 0 1 1
#property vec2 _ArmSize = 0.5 0.4
#property float _Alpha = 1
#property float _ShadowTune = 1
#property float _Flash = 0
#property float _FlashColor = 1
#property float _TileScale = 10
#property float _TextureRatio = 1
#property float _IconScale = 1
#property float _IconAngle = 0
#property int _IconFlipped = 0
#property int _Sprite = 0
#property texture _MainTex = white
#property texture _TileTex = white
#property texture _PerlinTex = white
#property texture _IconTex = clear
#property texture _IconOutlineTex = clear

// Width of the shadow beside the edge. The mesh has a band of the same width.
const float shadowReach = 0.11;
// How far the shadow moves down for each unit of _ShadowTune above 1
const float fallPerTune = 0.4;
const float tuck = 0.03;
const float grainSize = 1.5;
// Lines between tiles: half their width, and the share of the path that they leave free at the edge
const float seamHalfWidth = 0.02;
const float seamMargin = 0.26;
const float rimWidth = 0.045;

// Distance to the centre line of an arm with a round start and no end. Very large for an arm that doesn't exist.
float toArm(vec2 at, vec2 arm)
{
    if (arm == vec2(0.0)) return 1e3;
    float along = dot(at, arm);
    return along > 0.0 ? abs(at.x * arm.y - at.y * arm.x) : length(at);
}

// Whether the tile belongs to an open field, where tiles aren't joined: it is straight, and as wide as it is long.
bool isCell() { return _ArmSize.x <= _ArmSize.y + 0.001 && dot(_Arms.xy, _Arms.zw) < -0.999; }

float toCell(vec2 at)
{
    float rounding = 0.35 * _ArmSize.y;
    vec2 corner = abs(vec2(dot(at, _Arms.xy), at.x * _Arms.y - at.y * _Arms.x)) - _ArmSize.y + rounding;
    return length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - rounding;
}

float toRoad(vec2 at)
{
    return isCell() ? toCell(at) : min(toArm(at, _Arms.xy), toArm(at, _Arms.zw)) - _ArmSize.y;
}

// Distance to the line across the end of an arm, negative on the line
float toSeam(vec2 at, vec2 arm)
{
    if (arm == vec2(0.0) || isCell()) return 1e3;
    vec2 local = vec2(dot(at, arm) - _ArmSize.x, abs(at.x * arm.y - at.y * arm.x));
    return length(vec2(local.x, max(0.0, local.y - _ArmSize.y * (1.0 - seamMargin)))) - seamHalfWidth;
}

#vertex
void lengthen(vec2 arm)
{
    if (arm != vec2(0.0) && dot(uv2, arm) > _ArmSize.x - 0.001) uv2 += arm * tuck;
}

void place()
{
    lengthen(_Arms.xy);
    lengthen(_Arms.zw);
    position.xy = uv2;
}

#fragment
// Distance to the part of the path that this tile draws, negative inside. The tile is above the next one: there, it ends exactly,
// with a soft edge. It reaches a little under the previous one, except at the rim, where two soft edges in the same place would
// be visible.
float toPiece(vec2 at)
{
    if (isCell()) return toCell(at);
    float entry = toArm(at, _Arms.xy) - _ArmSize.y, exit = toArm(at, _Arms.zw) - _ArmSize.y;
    float under = tuck * clamp(-entry / fwidth(entry), 0.0, 1.0);
    return min(max(entry, dot(at, _Arms.xy) - _ArmSize.x - under), max(exit, dot(at, _Arms.zw) - _ArmSize.x));
}

vec4 edgeAt(float depth) { return _MainTex(vec2(depth * 0.5, 0.5)); }

vec4 surface(vec2 at)
{
    vec2 place = vec2(at.x, at.y * _TextureRatio) / _TileScale + 0.5;
    return _TileTex(place) * _PerlinTex(at / grainSize + _UV2Offset.xy) * _Color;
}

// Icons have soft edges. Cut at half of their opacity, they are sharp at any size.
vec4 sharpened(vec4 picture)
{
    float slope = fwidth(picture.a);
    float edge = clamp((picture.a - 0.5) / max(slope, 1e-3) + 0.5, 0.0, 1.0);
    return picture * (picture.a > 0.0 ? mix(1.0, edge / picture.a, smoothstep(0.5, 0.2, slope)) : 0.0);
}

vec4 icon(vec2 at)
{
    if (_IconScale <= 0.0) return vec4(0.0);
    float turn = _IconAngle;
    vec2 local = vec2(at.x * cos(turn) - at.y * sin(turn), at.x * sin(turn) + at.y * cos(turn)) / _IconScale;
    if (_IconFlipped != 0) local.x = -local.x;
    // Don't return early outside the icon's square: beside pixels that skip a texture, its level of detail is undefined.
    float inside = step(max(abs(local.x), abs(local.y)), 0.5);
    local += 0.5;
    vec4 outline = _IconOutlinePart.z > 0.0 ? sharpened(_IconOutlineTex(_IconOutlinePart.xy + local * _IconOutlinePart.zw)) : vec4(0.0);
    vec4 front = _IconPart.z > 0.0 ? sharpened(_IconTex(_IconPart.xy + local * _IconPart.zw)) : vec4(0.0);
    return over(front * _IconColor, outline * _IconColor.a) * inside;
}

vec4 road(vec2 at, float distance)
{
    float depth = clamp(1.0 + distance / _ArmSize.y, 0.0, 1.0);
    vec4 color = surface(at) * edgeAt(min(depth, 0.999));
    float seam = cover(min(toSeam(at, _Arms.xy), toSeam(at, _Arms.zw)));
    color = mix(color, surface(at) * edgeAt(0.97), seam);
    color = over(_RimColor * max(0.6 * seam, 1.0 - cover(distance + rimWidth)) * color.a, color);
    return over(_LightColor * color.a, color) * cover(_Arms == vec4(0.0) ? distance : toPiece(at));
}

// The same shape, moved towards the bottom of the screen
vec4 shadow(vec2 at)
{
    vec2 up = normalize(dFdy(at));
    float distance = toRoad(at + up * (_ShadowTune - 1.0) * fallPerTune);
    float strength = edgeAt(1.0 + clamp(distance / shadowReach, 0.005, 1.0)).a;
    // The next tile's shadow starts where this one ends, because an overlap or a gap would be visible. The border is slightly
    // beside the exact end, which often falls on the middle of a pixel.
    if (dot(at, _Arms.xy) > _ArmSize.x + 0.001 || dot(at, _Arms.zw) > _ArmSize.x - 0.001) return vec4(0.0);
    return _ShadowColor * strength * vec4(straight(_Color).rgb, 1.0) * _Color.a;
}

vec4 paint()
{
    vec4 color;
    // A shape without arms, such as a hexagon, uses the depth of its mesh.
    float distance = _Arms == vec4(0.0) ? (uv.y - 1.0) * _ArmSize.y : toRoad(uv2);
    if (_Sprite != 0) color = _TileTex(_TilePart.xy + (uv2 + 0.5) * _TilePart.zw) * _Color;
    else color = road(uv2, distance);
    color = over(icon(uv2), color);
    color = over(_CommentColor * color.a, color);
    color.rgb = mix(color.rgb, vec3(_FlashColor) * color.a, _Flash);
    if (_Sprite != 0) return color * _Alpha;
    // The next tile is visible through the soft edge at the end of this one, and the shadow must not darken it there.
    float share = max(cover(dot(uv2, _Arms.zw) - _ArmSize.x), 1.0 - cover(distance));
    return (color + shadow(uv2) * max(0.0, share - color.a)) * _Alpha;
}
