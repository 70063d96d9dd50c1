namespace Tessaroon.Studio;

/// <summary>The boat of 2-3 and the crab that holds it. Lamp and rope follow the movements of these two.</summary>
internal sealed class HeldBoat(Stage stage)
{
    /// <summary>Where lamp and rope are attached, in steps of the drawings.</summary>
    private static readonly (double X, double Y) bow = (-231, 80), yard = (81, 192), claw = (136, 86), clawOnSand = (125, 60);
    private const double LampDelayBeats = 0.5, MaxSandY = -7.5;

    public Pose BoatAt(double beat) => PoseOf(stage["boat"], beat);

    public Pose CrabAt(double beat) => PoseOf(stage["crab"], beat);

    /// <summary>Moves the boat, the crab and the rope between them.</summary>
    public void Go(double beat, double beats, Pose boat, Pose crab, string ease = "InOutSine", bool isEssential = false)
    {
        Bob(beat, beats, boat, ease, isEssential);
        stage["crab"].Go(beat, beats, crab.X, crab.Y, turn: crab.TurnDeg, ease: ease, isEssential: isEssential);
        (double x, double y) = crab.Find(crab.Y < MaxSandY ? clawOnSand : claw, stage["crab"].At(beat).Height);
        (double endX, double endY) = boat.Find(bow, stage["boat"].At(beat).Height);
        stage["line"].Go(beat, beats, x, y, width: double.Hypot(endX - x, endY - y), turn: Math.Atan2(endY - y, endX - x) * 180 / Math.PI, ease: ease,
            isEssential: isEssential);
    }

    /// <summary>Moves only the boat, with its lamp, which swings half a beat late.</summary>
    public void Bob(double beat, double beats, Pose boat, string ease = "InOutSine", bool isEssential = false)
    {
        stage["boat"].Go(beat, beats, boat.X, boat.Y, turn: boat.TurnDeg, ease: ease, isEssential: isEssential);
        (double x, double y) = boat.Find(yard, stage["boat"].At(beat).Height);
        stage["lamp"].Go(beat, beats, x, y, ease: ease, isEssential: isEssential);
        stage["lamplight"].Go(beat, beats, x, y, ease: ease, isEssential: isEssential);
        stage["lamp"].Go(beat + LampDelayBeats, beats, turn: -boat.TurnDeg, isEssential: isEssential);
    }

    private static Pose PoseOf(Actor actor, double beat) => actor.At(beat) is var state ? new(state.X, state.Y, state.TurnDeg) : default;
}
