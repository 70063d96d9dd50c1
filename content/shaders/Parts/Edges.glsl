// How much the picture changes across a place, for each colour.
vec3 edges(vec2 at, float reach)
{
    vec2 side = reach / canvas();
    vec3 rising = _MainTex(at + side).rgb - _MainTex(at - side).rgb;
    side.x = -side.x;
    vec3 falling = _MainTex(at + side).rgb - _MainTex(at - side).rgb;
    return sqrt(rising * rising + falling * falling);
}
