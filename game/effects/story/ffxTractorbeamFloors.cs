namespace Tessaroon;

/// <summary>
/// A beam that pulls up tiles after the planets have left them. At high visual quality, planets that die on a tile with this
/// effect don't explode, because the beam takes them as well.
/// </summary>
public sealed class ffxTractorbeamFloors : ffxPlusBase
{
    private const float ShakeDeg = 45, StrewnDeg = 75;
    private const int Shakes = 50;
    private const float LiftHeight = 20, LiftSeconds = 1;

    public Transform? tractorbeamSource;
    public int tileRange;
    /// <summary>Whether this is the first tile, which adds the effect to the following ones.</summary>
    public bool origin = true;

    public override bool runOnHit => true;

    /// <summary>
    /// Whether the planets are on this tile; false once the run has failed or was won. While a run from the middle is being
    /// prepared, they haven't reached their tile yet, so this looks at the checkpoint.
    /// </summary>
    private bool CarriesPlayer => ctrl.currentState < States.Fail
        && floor == (ctrl.currentState < States.Countdown ? lm.listFloors[GCS.checkpointNum] : ctrl.currFloor);

    public override void StartEffect()
    {
        if (origin) HandOn();
        float beat = tileBeat, delay = Chance.Range(2 * beat, 6 * beat), shake = Chance.Range(beat, 2 * beat);
        float pull = Chance.Range(beat / 2, 2 * beat);
        Transform place = Transform;
        Tweens.Group()
            .Wait(delay)
            .Append(Tweens.Shake(() => place.EulerDeg, value => place.EulerDeg = value, shake, new Vector3(0, 0, ShakeDeg),
                Shakes, fadesOut: false))
            .Call(() => Pull(pull))
            .WithTarget(place);
    }

    private void HandOn()
    {
        List<scrFloor> path = lm.listFloors;
        for (int i = floor.seqID + 1; i <= Math.Min(floor.seqID + tileRange, path.Count - 1); i++)
        {
            var next = path[i].Add<ffxTractorbeamFloors>();
            next.origin = false;
            next.tractorbeamSource = tractorbeamSource;
            path[i].AddEffect(next);
        }
    }

    private void Pull(float seconds)
    {
        // Leave this tile in place, because the planets and the camera would move with it.
        if (CarriesPlayer) return;
        Transform.TurnTo(Chance.Range(-StrewnDeg, StrewnDeg), seconds);
        if (ctrl.visualQuality != VisualQuality.High || !tractorbeamSource.Exists())
        {
            Transform.ScaleTo(Vector3.Zero, seconds, Ease.InExpo);
            return;
        }
        Transform source = tractorbeamSource;
        Transform.SetParent(source);
        Transform.MoveLocallyTo(Vector3.Zero, seconds);
        if (ctrl.currFloor != floor || ctrl.currentState != States.Fail2) return;
        Tweens.Kill(source);
        source.MoveLocalYTo(LiftHeight, LiftSeconds, Ease.InBack).WithDelay(seconds);
    }
}
