namespace Tessaroon;

/// <summary>
/// The fifth story level, about the Overseer, who can't sleep either. Until the level is won, it usually tells the end of the
/// story while the music plays, and is then eight beats longer.
/// </summary>
public sealed class BossLevelScript : StoryLevel
{
    public static readonly BossLevel_Stats BossLevel_Stats = new();

    /// <summary>The song of the version without the story. Both songs are in the level's folder.</summary>
    private const string ShortSongFile = "short.ogg";
    private const int ShortPauseBeats = 17;
    /// <summary>Only the end of the long pause shows a countdown. Numbers all along would cover grade and story.</summary>
    private const int CountdownBeats = 8;

    /// <summary>Added to every beat after the climax: 8 in the version with the story, otherwise 0.</summary>
    public readonly float longVer;
    public readonly SeparateSections sections = new();
    public readonly BossNights nights = new();
    public readonly BossSkies skies = new();
    public readonly BossFigure figure = new();
    public readonly Lasers lasers = new();
    public readonly TimeTrial trial = new();
    public readonly ClimaxPath climaxPath = new();
    public readonly ClimaxStory story = new();
    public readonly SectionResults results = new(medalDistance: 0.72f, medalSize: 0.62f);

    public BossLevelScript() : base("T5", isExtra: false) => longVer = ShouldPlayLongVersion ? 8 : 0;

    /// <summary>
    /// Whether the story is told: until the level is won, or on request, but never in practice mode or a speed trial.
    /// </summary>
    public static bool ShouldPlayLongVersion =>
        (!Persistence.IsWorldComplete("T5") || GCS.enableCutsceneT5) && !GCS.speedTrialMode && !GCS.practiceMode;

    public bool isLongVersion => longVer > 0;
    public override SectionStats Stats => BossLevel_Stats;
    public override LevelScore Score => isLongVersion ? OverseerScore.Long : OverseerScore.Short;

    protected override string PlanName => "overseer";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new LookAhead(), sections, nights, skies, new SleepingTown(), new Embers(), figure, new AreaBlockers(), new KillFloors(), lasers,
        trial, new BurrTouch(), new TileKicks(), new BootlegTile(), climaxPath, new CameraTurns(), story, new ClosingEyes(), new BossEnding(),
        results,
    ];

    /// <summary>Changes the level before its path is laid: the short version has a shorter pause and another song.</summary>
    public static void Prepare(LevelData level)
    {
        LevelEvent pauseEvent = level.levelEvents.First(static levelEvent =>
            levelEvent is { floor: OverseerScore.WaitingTile, eventType: LevelEventType.Pause });
        pauseEvent["countdownTicks"] = CountdownBeats;
        if (ShouldPlayLongVersion) return;
        level.songFilename = ShortSongFile;
        pauseEvent["duration"] = (float)ShortPauseBeats;
    }

    public override void Update()
    {
        base.Update();
        if (QelC.debug && Input.IsHeld(KeyCode.LeftShift) && Input.WentDown(KeyCode.C)) RestartClimax();
    }

    protected override void RegisterActions()
    {
        mb(0, SetResultTextPos, 9999);
        mu(longVer + 661, ShowFinalResults, 999);
    }

    /// <summary>For developers: restarts right before the climax, with its story.</summary>
    private void RestartClimax()
    {
        GCS.enableCutsceneT5 = true;
        GCS.checkpointNum = OverseerScore.WaitingTile - 1;
        controller.Restart(fromBeginning: false);
    }

    private bool finalResultsed;

    private void ShowFinalResults()
    {
        if (finalResultsed || controller.currentState != States.Won || !results.Show()) return;
        finalResultsed = true;
        trial.ShowTime();
    }
}
