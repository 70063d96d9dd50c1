namespace Tessaroon;

/// <summary>
/// Moves its object up and down at the speed of the song, from a random start so that several don't move in step.
/// </summary>
public sealed class scrGfxFloat : QuorBase
{
    public Vector2 start;
    public float amplitude = 1;
    /// <summary>Seconds of the song for each radian of the wave.</summary>
    public float period = 1;
    public bool useLocalPos;
    public float shakeDuration = 0.2f, shakeStrength = 3;
    public int shakeVibrato = 50;
    public bool isPortalShaking;
    public float swingoffsetpct;
    /// <summary>Seconds of the song since the object appeared.</summary>
    public float c;

    private Vector3 Position
    {
        get => useLocalPos ? Transform.LocalPosition : Transform.Position;
        set
        {
            if (useLocalPos) Transform.LocalPosition = value;
            else Transform.Position = value;
        }
    }

    public override void Start()
    {
        swingoffsetpct = Chance.Fraction;
        start = Position.xy();
        if (period == 0) period = 1;
    }

    public override void Update()
    {
        c += (float)conductor.deltaSongPos * d_speed;
        if (!isPortalShaking) UpdatePosition();
    }

    public void UpdatePosition() =>
        Position = new Vector3(start.X, start.Y + amplitude * MathF.Sin(c / period + swingoffsetpct * MathF.PI), Position.Z);

    /// <summary>Shakes the object from side to side, also while the game is paused.</summary>
    public void Shake()
    {
        Tweens.Kill(Transform);
        UpdatePosition();
        isPortalShaking = true;
        Tweens.Shake(() => Position, value => Position = value, shakeDuration, new Vector3(shakeStrength, 0, 0), shakeVibrato)
            .WithEase(Ease.OutQuint).OnRealTime().WithTarget(Transform)
            .OnComplete(() => isPortalShaking = false).OnKill(() => isPortalShaking = false);
    }
}
