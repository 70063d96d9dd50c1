namespace Tessaroon;

/// <summary>The dormouse sleeps in the hollow tree through all seasons, and turns over once at the end.</summary>
public sealed class Dormouse : StoryPiece
{
    private const double TurnsOver = 160, TurnBeats = 4, BreathBeats = 8;
    private const float Breath = 0.035f, Hop = 0.12f;

    [Part] private Transform dormouse = null!;

    private Vector3 place;

    public override void SetUp() => place = dormouse.LocalPosition;

    public override void Update()
    {
        float breath = 1 + Breath * MathF.Sin((float)(songBeat * 2 * Math.PI / BreathBeats));
        float turned = Motion.Share(songBeat, TurnsOver, TurnsOver + TurnBeats);
        dormouse.LocalScale = new Vector3(1 / breath, breath, 1);
        dormouse.LocalEulerDeg = new Vector3(0, 0, -360 * turned);
        dormouse.LocalPosition = place + new Vector3(0, Hop * MathF.Sin(turned * MathF.PI), 0);
    }
}
