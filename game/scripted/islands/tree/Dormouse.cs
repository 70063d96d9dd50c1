/*
 * Poses the dormouse from the beat alone, relative to the position that SetUp stores before the
 * first Update.
 */
namespace Tessaroon;

/// <summary>The dormouse sleeps in the hollow tree through all seasons, and turns over once at the end.</summary>
public sealed class Dormouse : StoryPiece
{
    private const double TurnStartBeat = 160, TurnBeats = 4, BreathBeats = 8;
    private const float BreathScale = 0.035f, HopHeight = 0.12f;

    [Part] private Transform dormouse = null!;

    private Vector3 startPosition;

    public override void SetUp() => startPosition = dormouse.LocalPosition;

    public override void Update()
    {
        float breath = 1 + BreathScale * MathF.Sin((float)(songBeat * 2 * Math.PI / BreathBeats));
        float turnProgress = Motion.SmoothStep(songBeat, TurnStartBeat, TurnStartBeat + TurnBeats);
        // Width is the inverse of height, so the area stays the same: on beat 2 it is 1.035 high
        // and about 0.966 wide.
        dormouse.LocalScale = new Vector3(1 / breath, breath, 1);
        dormouse.LocalEulerDeg = new Vector3(0, 0, -360 * turnProgress);
        // The hop peaks halfway through the turn and ends where it began.
        dormouse.LocalPosition = startPosition + new Vector3(0, HopHeight * MathF.Sin(turnProgress * MathF.PI), 0);
    }
}
