namespace Tessaroon;

/// <summary>
/// Sky and land are one wheel, larger than the screen. It turns over before the view does and back before that is upright again;
/// only the lamp keeps both its hands up. All of it follows from the beat, so a start anywhere finds it as it was.
/// </summary>
public sealed class SkyWheel(float turnsOver = 170, float turnsBack = 313) : StoryPiece
{
    private const float RaysDegPerSecond = 10, TurnBeats = 4;

    [Part] public Transform sky = null!, bgstuff = null!;
    [Part] private Transform rays = null!, lamp = null!;

    private float localTimer;

    public override void Update()
    {
        localTimer += Time.Delta;
        if (lowVfx) return;
        rays.LocalEulerDeg = new Vector3(0, 0, localTimer * RaysDegPerSecond);
        if (lowQual) return;
        sky.LocalEulerDeg = bgstuff.LocalEulerDeg = new Vector3(0, 0, 180 * (Turned(turnsBack) - Turned(turnsOver)));
        lamp.LocalEulerDeg = -sky.LocalEulerDeg;
    }

    /// <summary>How much of a turn that begins on a beat is done.</summary>
    private float Turned(float from) => Eases.At(Ease.InOutCubic, Math.Clamp(((float)songBeat - from) / TurnBeats, 0, 1));
}
