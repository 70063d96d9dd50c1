namespace Tessaroon;

/// <summary>Lets an object swell and shrink a little, as if it were breathing in its sleep.</summary>
public sealed class Breathing : QuorBase
{
    private const float Amount = 0.02f, BeatsPerBreath = 8;

    private Vector3 size;

    public override void OnCreate() => size = Transform.LocalScale;

    public override void Update() =>
        Transform.LocalScale = size * (1 + Amount * (float)Math.Sin(2 * Math.PI * Swinging.SongBeat / BeatsPerBreath));
}
