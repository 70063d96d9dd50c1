// Gives a picture a tint and a soft halo. The first two passes alternately blur it sideways and up and down, the third one
// combines both pictures.
#property texture _BaseTex = white
#property texture _TileTex = white repeat
#property color _BaseTint = 1 1 1 1
#property color _BlurTint = 0 0 0 1
#property float _Tinting = 0.4
#property float _BlurSize = 4
#property float _Pass = 0
#property texture _MainTex = clear

vec4 along(vec2 way)
{
    // Later passes reach further, so that a few of them are enough for a wide blur.
    vec2 far = way * _BlurSize * (1.0 + 0.25 * _Pass) / _MainTexSize / 4.0;
    return 0.4 * _MainTex(uv) + 0.3 * (_MainTex(uv - far) + _MainTex(uv + far));
}

#pass
vec4 paint()
{
    return along(vec2(1, 0));
}

#pass
vec4 paint()
{
    return along(vec2(0, 1));
}

#pass
vec4 paint()
{
    vec4 soft = _MainTex(uv), sharp = _BaseTex(uv);
    vec4 halo = vec4(_BlurTint.rgb, 1.0) * soft.a * _BlurTint.a * _TileTex(uv).a * 0.6;
    return over(mix(sharp, sharp * _BaseTint, _Tinting), halo);
}
