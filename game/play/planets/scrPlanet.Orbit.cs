namespace Tessaroon;

/// <summary>
/// Positions of the planets. The pivot calculates them in every frame from the song position and the time at which the orbit on
/// this tile began. Nothing is simulated, so the frame rate can't shift the beat.
/// </summary>
public partial class scrPlanet
{
    /// <summary>Angle of the orbiting planet around this pivot.</summary>
    public double angle;
    /// <summary>The angle at which a press is perfect.</summary>
    public double targetExitAngle;
    /// <summary>Angle at which the orbit on this tile began.</summary>
    public double snappedLastAngle;
    /// <summary>The angle at the moment of the press that is judged.</summary>
    public double cachedAngle;
    /// <summary>Added to the angle for drawing only.</summary>
    public float cosmeticAngle;
    /// <summary>The distance at which the orbiting planet is drawn.</summary>
    public float cosmeticRadius;
    /// <summary>The planet that orbits this one; after a landing, the new pivot.</summary>
    public scrPlanet movingToNext = null!;
    private Tween? easing;

    public void Update_RefreshAngles()
    {
        if (conductor.crotchetAtStart == 0 || !isChosen) return;
        if (GCS.d_stationary) TurnWithArrowKeys();
        else angle = OrbitAngleNow();
        movingToNext = next;
        PositionOtherPlanets();
    }

    public static Vector3 ClockwiseAngleToVector(double angle) => new((float)Math.Sin(angle), (float)Math.Cos(angle), 0);

    /// <summary>
    /// Restarts the orbit at <paramref name="end"/>, and for one beat eases the drawn planet there from <paramref name="start"/>.
    /// The easing doesn't affect how presses are judged.
    /// </summary>
    private void TweenSnappedLastAngle(double start, double end)
    {
        StopEasing();
        snappedLastAngle = end;
        cosmeticAngle = (float)(start - end);
        float beatSeconds = (float)(conductor.crotchetAtStart / conductor.song.Pitch / controller.speed);
        easing = Tweens.To(() => cosmeticAngle, value => cosmeticAngle = value, 0, beatSeconds).WithEase(Ease.OutSine).WithTarget(this);
    }

    private void StopEasing()
    {
        easing?.Kill(complete: true);
        easing = null;
    }

    /// <summary>One beat turns the planet by half a turn, times the tile's speed.</summary>
    private double OrbitAngleNow() => snappedLastAngle + TurnSinceLastHit * (controller.isCW ? 1 : -1);

    private static double TurnSinceLastHit =>
        (conductor.songposition_minusi - conductor.lastHit) / conductor.crotchetAtStart * scrMisc.Pi * controller.speed;

    private void TurnWithArrowKeys()
    {
        if (QelInput.IsDown(KeyCode.DownArrow)) angle += 0.1;
        if (QelInput.IsDown(KeyCode.UpArrow)) angle -= 0.1;
    }

    private static int DirectionSign(scrFloor floor) => floor.isCCW ? -1 : 1;

    /// <summary>How much less than half a turn a ring of this many planets turns on each beat.</summary>
    private static double TurnReductionPerBeat(double planets) => scrMisc.GetInverseAnglePerBeatMultiplanet(planets);
}
