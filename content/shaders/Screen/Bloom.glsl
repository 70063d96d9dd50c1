// The glow around bright parts: what is bright, spread in steps that double its area, laid over the picture.
#property texture _MainTex = white
#property texture _MediumBloom = black
#property texture _LargeBloom = black
#property vec4 _Param0 = 0 0 0 0
#property vec4 _Param1 = 1 1 1 1
#property float _Param2 = 0
#blend replace

vec4 around(vec2 one, vec2 other)
{
    return _MainTex(uv + one) + _MainTex(uv - one) + _MainTex(uv + other) + _MainTex(uv - other);
}

// Three rings of eight points, less of each the farther it is. The two offsets stand at right angles.
vec4 spread()
{
    vec2 one = _Param0.xy / _MainTexSize, other = _Param0.zw / _MainTexSize;
    vec4 sum = _MainTex(uv);
    float weight = 1.0;
    for (float ring = 1.0; ring <= 3.0; ring++)
    {
        float share = exp(-0.35 * ring * ring), reach = 1.4 * ring;
        sum += share * (around(one * reach, other * reach) + around((one + other) * 0.707 * reach, (one - other) * 0.707 * reach));
        weight += 8.0 * share;
    }
    return sum / weight;
}

vec3 glow()
{
    return (_MediumBloom(uv).rgb * _Param0.x + _LargeBloom(uv).rgb * _Param0.y) * _Param1.rgb;
}

#pass 0: a step
vec4 paint()
{
    return spread();
}

#pass 1: a part of a step
vec4 paint()
{
    return mix(_MainTex(uv), spread(), _Param2);
}

#pass 2: what is bright
vec4 paint()
{
    vec4 c = _MainTex(uv);
    float brightness = max(c.r, max(c.g, c.b));
    return c * clamp((brightness - _Param2) / max(1.0 - _Param2, 0.001), 0.0, 1.0);
}

#pass 3: added
vec4 paint()
{
    vec4 c = _MainTex(uv);
    // What is bright already takes less, or the lines and icons of the road would drown in white.
    return vec4(c.rgb + glow() * (1.0 - 0.7 * max(c.r, max(c.g, c.b))), c.a);
}

#pass 4: screened
vec4 paint()
{
    vec4 c = _MainTex(uv);
    return vec4(1.0 - (1.0 - c.rgb) * (1.0 - clamp(glow(), 0.0, 1.0)), c.a);
}
