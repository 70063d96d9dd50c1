#property float Contrast = 2 from 0 to 4
#property texture _MainTex = white

vec4 paint()
{
    vec4 c = straight(_MainTex(uv));
    float power = max(Contrast, 0.01);
    // This curve only reaches black and white at its ends, so no details are lost.
    vec3 light = pow(c.rgb, vec3(power)), dark = pow(max(1.0 - c.rgb, 0.0), vec3(power));
    return premultiplied(vec4(light / (light + dark), c.a));
}
