namespace Tessaroon;

/// <summary>
/// Sky and land are one wheel, larger than the screen. It turns over before the view does and back before that is upright again;
/// only the lamp keeps both its hands up.
/// </summary>
public sealed class SkyWheel(float turnsOver = 170, float turnsBack = 313) : StoryPiece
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
            mu(turnsOver, RotateSky1f, turnsOver + 4);
            mu(turnsBack, RotateSky2f, turnsBack + 4);
        }
        else
        {
            mb(turnsOver, RotateSky1, turnsOver + 2);
            mb(turnsBack, RotateSky2, turnsBack + 2);
        }
        mb(turnsOver + 5, RotateSky1Q, turnsBack - 1);
        mb(turnsBack + 5, RotateSky2Q, 999);
    }

    public override void Update()
    {
        localTimer += Time.Delta;
        if (!lowVfx) rays.LocalEulerDeg = new Vector3(0, 0, localTimer * RaysDegPerSecond);
        lamp.LocalEulerDeg = -sky.LocalEulerDeg;
    }

    public void RotateSky1() => Turn(180);
    public void RotateSky2() => Turn(0);
    public void RotateSky1f() => Set(-level.camy.Transform.EulerDeg.Z);
    public void RotateSky2f() => Set(-level.camy.Transform.EulerDeg.Z);
    public void RotateSky1Q() => Set(180);
    public void RotateSky2Q() => Set(0);

    private void Turn(float angleDeg)
    {
        if (IsStill) return;
        foreach (Transform half in (ReadOnlySpan<Transform>)[sky, bgstuff])
            half.TurnTo(angleDeg, beats(4), Ease.InOutCubic);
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
