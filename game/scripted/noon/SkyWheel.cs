namespace Tessaroon;

/// <summary>
/// Sky and land are one wheel, larger than the screen. It turns over before the view does and back before that is upright again;
/// only the lamp keeps both its hands up.
/// </summary>
public sealed class SkyWheel : StoryPiece
{
    private const float RaysDegPerSecond = 10;

    [Part] public Transform sky = null!, bgstuff = null!;
    [Part] private Transform rays = null!, lamp = null!;

    private float localTimer;

    private bool IsStill => lowQual || lowVfx;

    public override void WriteBeats()
    {
        if (GCS.practiceMode)
        {
            mu(170, RotateSky1f, 174);
            mu(313, RotateSky2f, 317);
        }
        else
        {
            mb(170, RotateSky1, 172);
            mb(313, RotateSky2, 315);
        }
        mb(175, RotateSky1Q, 312);
        mb(318, RotateSky2Q, 999);
    }

    public override void Update()
    {
        localTimer += Time.Delta;
        if (!lowVfx) rays.LocalEulerDeg = new Vector3(0, 0, localTimer * RaysDegPerSecond);
        lamp.LocalEulerDeg = -sky.LocalEulerDeg;
    }

    public void RotateSky1() => Turn(180, 4 * 60 / 150f);
    public void RotateSky2() => Turn(0, 4 * 60 / 112.5f);
    public void RotateSky1f() => Set(-level.camy.Transform.EulerDeg.Z);
    public void RotateSky2f() => Set(-level.camy.Transform.EulerDeg.Z);
    public void RotateSky1Q() => Set(180);
    public void RotateSky2Q() => Set(0);

    private void Turn(float angleDeg, float songSeconds)
    {
        if (IsStill) return;
        foreach (Transform half in (ReadOnlySpan<Transform>)[sky, bgstuff])
            half.TurnTo(angleDeg, songSeconds / level.rate, Ease.InOutCubic);
    }

    private void Set(float angleDeg)
    {
        if (IsStill) return;
        foreach (Transform half in (ReadOnlySpan<Transform>)[sky, bgstuff])
        {
            Tweens.Kill(half);
            half.LocalEulerDeg = new Vector3(0, 0, angleDeg);
        }
    }
}
