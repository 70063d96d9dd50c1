// At a distortion of 0.5, the picture is unchanged. Higher values make it bulge, lower ones pinch it.
#property float Distortion = 0.5 from 0 to 1
#property vec2 Centre = 0.5 0.5
#property texture _MainTex = black

vec4 paint()
{
    vec2 way = uv - Centre, shape = vec2(screenSize.x / screenSize.y, 1.0);
    float away = dot(way * shape, way * shape) / dot(shape, shape) * 4.0, bend = 2.0 * Distortion - 1.0;
    // The corners stay where they are.
    return _MainTex(Centre + way * (1.0 - 0.5 * bend * (1.0 - away)));
}
