namespace Tessaroon;

/// <summary>Burrs that sit on tiles of the long field; they cost the run, but for the shortest of touches.</summary>
public sealed class BurrTouch : StoryPiece
{
    /// <summary>Columns and rows of the field of the time trial.</summary>
    private static readonly (int X, int Y)[] places = [(5, 2), (8, 0), (11, 3), (14, 1), (17, 3), (19, 0), (21, 2)];

    private readonly List<scrSpike> listSpikes = [];
    private readonly SpikeTouch touch = new(reach: 0.6f, graceSeconds: 0.03f);

    public override void SetUp()
    {
        foreach ((int x, int y) in places)
        {
            scrFloor tile = lm.listFreeroam[5].First(one => one.freeroamPosition.x == x && one.freeroamPosition.y == y);
            scrSpike burr = SpikeTemplate.Make(tile.Transform.Position);
            burr.Transform.SetParent(level.Transform);
            listSpikes.Add(burr);
        }
        touch.KnockedAway += (_, planet) =>
        {
            controller.mistakesManager.AddHit(HitMargin.FailMiss);
            planet.MarkFail().BlinkForSeconds(3);
            ((BossLevelScript)level).trial.Spoil();
        };
    }

    public override void Update() => touch.Check(listSpikes);
}
