// At 0.5 the picture is as it is; above it bulges, below it draws in.
#property float Distortion = 0.5 from 0 to 1
#property vec2 Centre = 0.5 0.5
#property texture _MainTex = black

vec4 paint()
{
    float aspect = screenSize.x / screenSize.y, bend = 2.0 * Distortion - 1.0;
    vec2 way = (uv - Centre) * vec2(aspect, 1.0);
    float reach = length(vec2(aspect, 1.0)) / 2.0, away = length(way) / reach;
    float scale = bend >= 0.0 ? mix(1.0, pow(away, 1.2), min(0.75 * bend, 1.0)) : 1.0 - 0.6 * bend * (1.0 - away) * (1.0 - away);
    return _MainTex(Centre + (uv - Centre) * scale);
}
