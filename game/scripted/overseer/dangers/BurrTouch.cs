namespace Tessaroon;

/// <summary>
/// Burrs that sleep on tiles of the long field. Touching one usually ends the run, unless the touch is very short. They wake up
/// when planets come near, and a ring shows how near is too near. The beam knocks them away.
/// </summary>
public sealed class BurrTouch : StoryPiece
{
    /// <summary>A little less than two steps plus the swing of the planet.</summary>
    private const float WakeDistance = 4.2f;
    private const int FieldIndex = 5, AwakeFrame = 0, AsleepFrame = 2;

    private readonly List<scrSpike> listSpikes = [];
    private readonly List<SpriteRenderer> rings = [];
    private readonly SpikeTouch spikeTouch = new(touchRadius: 0.6f, graceSeconds: 0.03f);
    /// <summary>A burr beside the path, long before the others, so that players know what burrs look like.</summary>
    private scrSpike lateSpike = null!;

    private BossLevelScript Boss => (BossLevelScript)level;

    public override void SetUp()
    {
        foreach ((int x, int y) in OverseerScore.TimeTrialCells('*'))
            AddBurr(lm.listFreeroam[FieldIndex].First(tile => tile.freeroamPosition == (x, y)).Transform.Position);
        lateSpike = AddBurr(FindPositionBeside(level.TileAt(383)));
        spikeTouch.KnockedAway += (_, _) =>
        {
            ForgivenTouch.CountMiss();
            Boss.trial.FailTrial();
        };
    }

    public override void RegisterActions()
    {
        mb(0, HideLateSpike, 999);
        mb(371, SpikeAppear, 388);
        mb(500, FadeOutBurrs, 999);
    }

    public override void Update()
    {
        spikeTouch.Check(listSpikes);
        Vector3 planetPosition = controller.chosenPlanet.Transform.Position;
        LaserSpawner chasingBeam = Boss.lasers.laserSpawners[4];
        for (int i = 0; i < listSpikes.Count; i++)
        {
            scrSpike burr = listSpikes[i];
            if (!burr.destroyed && chasingBeam.active && chasingBeam.Touches(burr.pos)) KnockAway(burr, chasingBeam);
            bool isAwake = !burr.destroyed && Vector3.Distance(burr.pos, planetPosition) < WakeDistance;
            if (burr.ballSprite.animate == isAwake) continue;
            burr.ballSprite.animate = isAwake;
            burr.ballSprite.SetState(isAwake ? AwakeFrame : AsleepFrame);
            Tweens.Kill(rings[i]);
            rings[i].FadeTo(isAwake ? 0.9f : 0, 0.2f, Ease.Linear);
        }
    }

    public void HideLateSpike() => lateSpike.ballSprite.materialColor = level.whiteClear;
    public void SpikeAppear() => lateSpike.ballSprite.FadeMaterial(Color.White, beats(1)).WithEase(Ease.Linear);

    private void FadeOutBurrs()
    {
        foreach (scrSpike burr in listSpikes)
        {
            burr.Die();
            burr.ballSprite.FadeMaterial(level.whiteClear, beats(2)).WithEase(Ease.Linear);
        }
    }

    private scrSpike AddBurr(Vector3 position)
    {
        scrSpike burr = SpikeTemplate.Make(position);
        burr.Transform.SetParent(level.Transform);
        // With a shadow, the burr would float above the position at which planets touch it.
        burr.displayShadow = false;
        burr.ballSprite.animate = false;
        burr.ballSprite.SetState(AsleepFrame);
        // Leave out the blink of the awake animation, which would look like sleep.
        burr.ballSprite.lastFrame = AsleepFrame - 1;
        SpriteRenderer ring = WorldParts.Picture(burr.Transform, "Reach", Content.LoadDrawing("figures/nightwatch")!.Find("reach"), 2, "FloorCover");
        ring.SetAlpha(0);
        listSpikes.Add(burr);
        rings.Add(ring);
        return burr;
    }

    /// <summary>The beam knocks a burr away, which turns and fades.</summary>
    private void KnockAway(scrSpike burr, LaserSpawner beam)
    {
        burr.Die();
        float seconds = (float)conductor.crotchetAtStart / conductor.song.Pitch;
        (float sin, float cos) = MathF.SinCos(beam.Transform.EulerDeg.Z * Rotations.DegToRad);
        burr.ballSprite.FadeMaterial(level.whiteClear, seconds).WithEase(Ease.Linear);
        burr.Transform.MoveTo(burr.pos + 2 * new Vector3(sin, -cos, 0), seconds, Ease.OutCubic);
        burr.Transform.TurnBy(PemmelBGScript.RandSpread(90), seconds, Ease.Linear);
    }

    /// <summary>The nearest position beside a tile that no planet passes.</summary>
    private Vector3 FindPositionBeside(int tile)
    {
        const float minDistance = 2.3f, stepDeg = 30;
        Vector3 tilePosition = lm.listFloors[tile].Transform.Position;
        List<scrFloor> nearbyTiles = lm.listFloors.GetRange(tile - 20, 40);
        for (float distance = minDistance; ; distance += 0.3f)
            for (float angleDeg = 90; angleDeg < 450; angleDeg += stepDeg)
            {
                (float sin, float cos) = MathF.SinCos(angleDeg * Rotations.DegToRad);
                Vector3 position = tilePosition + distance * new Vector3(cos, sin, 0);
                if (nearbyTiles.TrueForAll(one => Vector3.Distance(one.Transform.Position, position) >= minDistance)) return position;
            }
    }
}
