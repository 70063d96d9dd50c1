namespace Tessaroon;

/// <summary>
/// A beam that pulls up tiles after the planets have left them. At high visual quality, planets that die on a tile with this
/// effect don't explode, because the beam takes them as well.
/// </summary>
public sealed class ffxTractorbeamFloors : ffxPlusBase
{
    private const float ShakeDeg = 45, MaxScatterDeg = 75;
    private const int ShakeCount = 50;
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
    private bool IsTileInUse => ctrl.currentState < States.Fail
        && floor == (ctrl.currentState < States.Countdown ? lm.listFloors[GCS.checkpointNum] : ctrl.currFloor);

    public override void StartEffect()
    {
        if (origin) AddToFollowingTiles();
        float delaySeconds = Chance.Range(2 * beatSeconds, 6 * beatSeconds);
        float shakeSeconds = Chance.Range(beatSeconds, 2 * beatSeconds);
        float pullSeconds = Chance.Range(beatSeconds / 2, 2 * beatSeconds);
        Transform transform = Transform;
        Tweens.Group()
            .Wait(delaySeconds)
            .Append(Tweens.Shake(() => transform.EulerDeg, value => transform.EulerDeg = value, shakeSeconds, new Vector3(0, 0, ShakeDeg),
                ShakeCount, fadesOut: false))
            .Call(() => PullUp(pullSeconds))
            .WithTarget(transform);
    }

    private void AddToFollowingTiles()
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

    private void PullUp(float seconds)
    {
        // Leave this tile in place, because the planets and the camera would move with it.
        if (IsTileInUse) return;
        Transform.TurnLocallyTo(Chance.Range(-MaxScatterDeg, MaxScatterDeg), seconds);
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
