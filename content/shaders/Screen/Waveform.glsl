// A level's tiles over its time; what lies outside the chosen range is dim.
#property float _ShadowLeft = 0
#property float _ShadowRight = 1
#property texture _MainTex = clear

vec4 paint()
{
    bool isChosen = uv.x >= _ShadowLeft && uv.x <= _ShadowRight;
    return _MainTex(uv) * tint * (isChosen ? 1.0 : 0.3);
}
