namespace Tessaroon;

/// <summary>
/// Turns sky and land upside down, like one wheel larger than the screen, shortly before the view turns over, and back shortly
/// before the view is upright again. With reduced effects, they don't turn. Only the lamp, a clock, stays upright, so that both
/// its hands always point up. The turns only depend on the beat, so they are also right for runs that start in the middle.
/// </summary>
public sealed class SkyWheel(float turnOverBeat = 170, float turnBackBeat = 313) : StoryPiece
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
        sky.LocalEulerDeg = bgstuff.LocalEulerDeg = new Vector3(0, 0, 180 * (TurnProgress(turnBackBeat) - TurnProgress(turnOverBeat)));
        lamp.LocalEulerDeg = -sky.LocalEulerDeg;
    }

    /// <summary>How much of a turn that begins on this beat is done, from 0 to 1.</summary>
    private float TurnProgress(float startBeat) => Eases.At(Ease.InOutCubic, Math.Clamp(((float)songBeat - startBeat) / TurnBeats, 0, 1));
}
