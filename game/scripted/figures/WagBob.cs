namespace Tessaroon;

/// <summary>
/// Swings a part of a figure about its pin and lets it pulse, each with its own period. An amount of 0 changes nothing.
/// </summary>
public sealed class WagBob : Component
{
    /// <summary>In degrees to each side.</summary>
    public float wagAmount;
    /// <summary>In seconds of the song, as all periods and offsets here.</summary>
    public float wagPeriod = 1, wagOffset;
    public Vector3 pulseAmount;
    public float pulsePeriod = 1, pulseOffset;
    public Transform thisTransform = null!;
    public float rate = 1, uptime;

    public override void OnCreate() => rate = 1 / (PemmelBGScript.instance?.speed ?? 1);
    public override void Start() => thisTransform = Transform;

    public override void Update()
    {
        if (wagAmount != 0) thisTransform.LocalEulerDeg = new Vector3(0, 0, wagAmount * Wave(wagOffset, wagPeriod));
        if (pulseAmount != Vector3.Zero) thisTransform.LocalScale = Vector3.One + pulseAmount * Wave(pulseOffset, pulsePeriod);
        uptime += Time.Delta * rate;
    }

    private float Wave(float offsetSeconds, float periodSeconds) => MathF.Sin(2 * MathF.PI * (uptime + offsetSeconds) / periodSeconds);
}
