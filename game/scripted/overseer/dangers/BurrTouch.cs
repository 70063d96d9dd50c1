namespace Tessaroon;

/// <summary>
/// Burrs that sleep on tiles of the long field. Touching one usually ends the run, unless the touch is very short. They wake up
/// when planets come near, and a ring shows how near is too near. The beam knocks them away.
/// </summary>
public sealed class BurrTouch : StoryPiece
{
    /// <summary>A little less than two steps plus the swing of the planet.</summary>
    private const float WakeDistance = 4.2f;
    private const int Field = 5, Awake = 0, Asleep = 2;

    private readonly List<scrSpike> listSpikes = [];
    private readonly List<SpriteRenderer> rings = [];
    private readonly SpikeTouch touch = new(reach: 0.6f, graceSeconds: 0.03f);
    /// <summary>A burr beside the path, long before the others, so that players know what burrs look like.</summary>
    private scrSpike lateSpike = null!;

    private BossLevelScript Boss => (BossLevelScript)level;

    public override void SetUp()
    {
        foreach ((int x, int y) in OverseerScore.DashCells('*'))
            Add(lm.listFreeroam[Field].First(tile => tile.freeroamPosition == (x, y)).Transform.Position);
        lateSpike = Add(PlaceBeside(level.TileAt(383)));
        touch.KnockedAway += (_, _) =>
        {
            ForgivenTouch.Mark();
            Boss.trial.Spoil();
        };
    }

    public override void WriteBeats()
    {
        mb(0, HideLateSpike, 999);
        mb(371, SpikeAppear, 388);
        mb(500, LeaveWithField, 999);
    }

    public override void Update()
    {
        touch.Check(listSpikes);
        Vector3 planets = controller.chosenPlanet.Transform.Position;
        LaserSpawner hunter = Boss.lasers.laserSpawners[4];
        for (int i = 0; i < listSpikes.Count; i++)
        {
            scrSpike burr = listSpikes[i];
            if (!burr.destroyed && hunter.active && hunter.Touches(burr.pos)) KnockAway(burr, hunter);
            bool isAwake = !burr.destroyed && Vector3.Distance(burr.pos, planets) < WakeDistance;
            if (burr.ballSprite.animate == isAwake) continue;
            burr.ballSprite.animate = isAwake;
            burr.ballSprite.SetState(isAwake ? Awake : Asleep);
            Tweens.Kill(rings[i]);
            rings[i].FadeTo(isAwake ? 0.9f : 0, 0.2f, Ease.Linear);
        }
    }

    public void HideLateSpike() => lateSpike.ballSprite.materialColor = level.whiteClear;
    public void SpikeAppear() => lateSpike.ballSprite.FadeMaterial(Color.White, beats(1)).WithEase(Ease.Linear);

    private void LeaveWithField()
    {
        foreach (scrSpike burr in listSpikes)
        {
            burr.Die();
            burr.ballSprite.FadeMaterial(level.whiteClear, beats(2)).WithEase(Ease.Linear);
        }
    }

    private scrSpike Add(Vector3 place)
    {
        scrSpike burr = SpikeTemplate.Make(place);
        burr.Transform.SetParent(level.Transform);
        // With a shadow, the burr would float above the position at which planets touch it.
        burr.displayShadow = false;
        burr.ballSprite.animate = false;
        burr.ballSprite.SetState(Asleep);
        // Leave out the blink of the awake animation, which would look like sleep.
        burr.ballSprite.lastFrame = Asleep - 1;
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
    private Vector3 PlaceBeside(int tile)
    {
        const float clear = 2.3f, stepDeg = 30;
        Vector3 here = lm.listFloors[tile].Transform.Position;
        List<scrFloor> around = lm.listFloors.GetRange(tile - 20, 40);
        for (float distance = clear; ; distance += 0.3f)
            for (float angleDeg = 90; angleDeg < 450; angleDeg += stepDeg)
            {
                (float sin, float cos) = MathF.SinCos(angleDeg * Rotations.DegToRad);
                Vector3 place = here + distance * new Vector3(cos, sin, 0);
                if (around.TrueForAll(one => Vector3.Distance(one.Transform.Position, place) >= clear)) return place;
            }
    }
}
