// A picture that fades towards its corners.
#property color _Color = 1 1 1 1
#property texture _MainTex = white
// Transparency at the upper left, lower right, upper right and lower left corner
#property vec4 _Fade = 0 0 0 0
// The sprite's rectangle. "uv" doesn't tell where in the sprite a pixel is, because a sheet contains many sprites.
#property vec4 _Corners = -1 -1 1 1

vec4 paint()
{
    vec2 at = clamp((position.xy - _Corners.xy) / (_Corners.zw - _Corners.xy), 0.0, 1.0);
    float gone = mix(mix(_Fade.w, _Fade.y, at.x), mix(_Fade.x, _Fade.z, at.x), at.y);
    return _MainTex(uv) * tint * _Color * (1.0 - min(gone, 1.0));
}
