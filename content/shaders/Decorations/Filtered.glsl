// Restores the outline of a picture after its filters, because filters ignore transparency.
#property texture _MainTex = white
#property texture _AlphaTex = white

vec4 paint()
{
    vec4 color = _MainTex(uv);
    float alpha = _AlphaTex(uv).a;
    return vec4(color.rgb * (alpha / max(color.a, alpha + 1e-5)), alpha);
}
