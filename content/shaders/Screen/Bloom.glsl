// Adds a glow around bright parts: extracts them, spreads them in steps that each double the area, and adds the result.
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

// Samples three rings of eight points, with less weight further out. The two offsets are at right angles.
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

#pass 1: part of a step
vec4 paint()
{
    return mix(_MainTex(uv), spread(), _Param2);
}

#pass 2: only the bright parts
vec4 paint()
{
    vec4 c = _MainTex(uv);
    float brightness = max(c.r, max(c.g, c.b));
    return c * clamp((brightness - _Param2) / max(1.0 - _Param2, 0.001), 0.0, 1.0);
}

#pass 3: adds the glow
vec4 paint()
{
    vec4 c = _MainTex(uv);
    // Bright parts get less glow, otherwise the lines and icons of the path would drown in white.
    return vec4(c.rgb + glow() * (1.0 - 0.7 * max(c.r, max(c.g, c.b))), c.a);
}

#pass 4: adds the glow without overexposing the picture
vec4 paint()
{
    vec4 c = _MainTex(uv);
    return vec4(1.0 - (1.0 - c.rgb) * (1.0 - clamp(glow(), 0.0, 1.0)), c.a);
}
