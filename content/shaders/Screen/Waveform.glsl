// A picture of a level's tiles over time, dimmed outside the chosen range
#property float _ShadowLeft = 0
#property float _ShadowRight = 1
#property texture _MainTex = clear

vec4 paint()
{
    bool isChosen = uv.x >= _ShadowLeft && uv.x <= _ShadowRight;
    return _MainTex(uv) * tint * (isChosen ? 1.0 : 0.3);
}
