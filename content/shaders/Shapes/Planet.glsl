// The body of a planet. Its highlight, an arc with round ends on the upper left, is white whatever colour the planet has, and
// swings a little like that of a hanging lamp.
#property color _Color = 1 1 1 1
#property float _Frame = 0
#property texture _PlanetTex = white
#property texture _MainTex = white

const float frames = 11.0;
// In radii of the body.
const float margin = 1.08;
const float lightRadius = 0.68;
const float lightHalfWidth = 0.09;
const float lightDeg = 26.5;
const float lightHalfDeg = 48.5;

vec4 paint()
{
    vec2 at = (uv - 0.5) * 2.0 * margin;
    float swingDeg = 7.0 * sin(_Frame / frames * 6.2831853);
    float angle = radians(lightDeg + swingDeg);
    // Rotate the position, so that the middle of the arc is at the top.
    vec2 upright = vec2(abs(at.x * cos(angle) + at.y * sin(angle)), at.y * cos(angle) - at.x * sin(angle));
    vec2 end = vec2(sin(radians(lightHalfDeg)), cos(radians(lightHalfDeg)));
    bool isBeside = upright.x * end.y <= upright.y * end.x;
    float light = (isBeside ? abs(length(upright) - lightRadius) : length(upright - lightRadius * end)) - lightHalfWidth;

    vec4 body = _PlanetTex(uv) * tint * _Color;
    return mix(body, vec4(body.a), 0.75 * cover(light)) * cover(length(at) - 1.0);
}
