namespace Tessaroon;

/// <summary>A lantern that swings with the song.</summary>
public sealed class scrLanternShake : QuorBase
{
    private const float SwingDeg = 10, SwingSpeed = 5;

    /// <summary>Lets several swing apart.</summary>
    public float swingoffsetpct;
    /// <summary>Of the song, in seconds.</summary>
    public float c;

    public override void Start() => swingoffsetpct = Chance.Share;

    public override void Update()
    {
        c += (float)conductor.deltaSongPos * d_speed;
        Transform.LocalEulerDeg = new Vector3(0, 0, -SwingDeg * MathF.Sin(SwingSpeed * c + MathF.PI * swingoffsetpct));
    }
}
