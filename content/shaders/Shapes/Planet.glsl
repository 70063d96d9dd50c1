// The body of a planet: a flip-book of frames in four columns and three rows, each melting into the next.
#property color _Color = 1 1 1 1
#property float _Frame = 0
#property texture _PlanetTex = white
#property texture _MainTex = white

const vec2 grid = vec2(4.0, 3.0);
const float frames = 11.0;

vec4 frameAt(float number)
{
    number = mod(number, frames);
    return _PlanetTex((vec2(mod(number, grid.x), floor(number / grid.x)) + uv) / grid);
}

vec4 paint()
{
    float first = floor(_Frame);
    return mix(frameAt(first), frameAt(first + 1.0), _Frame - first) * tint * _Color;
}
