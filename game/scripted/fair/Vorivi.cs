namespace Tessaroon;

/// <summary>
/// The third story level: a fair with twenty stalls. Each has its own arrangement of one tune, and most have a rule of their own.
/// </summary>
public sealed class Vorivi(bool isExtra) : StoryLevel("T3", isExtra)
{
    public static readonly FairStats Vorivi_Stats = new("T3"), Vorivi2_Stats = new("T3EX");
    /// <summary>Practice has its own counts, so that the run keeps what it has won when it continues afterwards.</summary>
    private static readonly FairStats practiceStats = new("T3");

    public readonly FairTiles tiles = isExtra ? FairTiles.Extra : FairTiles.Normal;
    public readonly SeparateSections sections = new();
    public readonly Captions captions = new();
    public readonly WrongAnswer wrong = new();
    public readonly SoccerStall soccer = new();
    public readonly HighFiveStall highFives = new();
    public readonly CoinIsland island = new();
    public readonly SumsStall sums = new();
    public readonly SwayingTiles swaying = new();
    public readonly CastleStall castle = new();
    public readonly OtherCastleStall otherCastle = new();
    public readonly FogStall fog = new();
    public readonly GoatStall goats = new();
    public readonly VictoryLap lap = new();
    public readonly ThrownPath thrownPath = new();
    public readonly DedezodRace race = new();
    public readonly FairResults results = new();

    public override FairStats Stats { get; } = GCS.practiceMode ? practiceStats : isExtra ? Vorivi2_Stats : Vorivi_Stats;

    protected override string PlanName => "fair";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new LookAhead(), new Fairground(), new FairLamps(), new AllCover(), captions, new LevelName(), wrong, new Apologies(), new TitleShow(),
        new WarmUpStall(), new SunAndMoonStall(), soccer, new TriangleStall(), highFives, island, new BackAgainStall(),
        new WarpStall(), sums, new HammerStall(), swaying, castle, fog, new KaleidoscopeStall(), goats, new GhostStall(), lap,
        new Finale(), otherCastle, new OtherWarps(), thrownPath, race, new LastWords(), results, sections,
    ];

    public override void OnCreate()
    {
        base.OnCreate();
        GCS.storyLevelCounters = Stats.counts;
        // The last medal of the pause menu leads to the part after the second castle.
        GCS.pauseMedalFloors![^1] = Score.Sections[^2].Last;
    }

    public override void Update()
    {
        base.Update();
        if (controller.currentState == States.Start) camy.timer = 0;
    }

    protected override void RegisterActions()
    {
        mb(0, SetResultTextPos2, 9999);
        mb(41, BGPersp, 9999);
    }
}
