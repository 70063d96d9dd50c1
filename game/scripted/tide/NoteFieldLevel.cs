namespace Tessaroon;

/// <summary>
/// The second story level, about somebody who can't sleep: the sea, a room that is too hot or too cold, night, a clock, and
/// eyelids that fall.
/// </summary>
public sealed class NoteFieldLevel(bool isExtra) : StoryLevel("T2", isExtra)
{
    public static readonly SectionStats NoteFieldLevel_Stats = new("T2"), NoteFieldLevel2_Stats = new("T2EX");

    public readonly Sea sea = new();
    public readonly Cubicle cubicle = new();
    public readonly NoteStrips strips = new();
    public readonly NightSky night = new();
    public readonly HarshFailbar harshFailbar = new();
    public readonly Clock clock = new();
    public readonly Eyelids eyelids = new();
    public readonly SectionResults results = new(medalDistance: 1.4f);
    private bool hasCheckedStart;

    public override SectionStats Stats => slumpo ? NoteFieldLevel2_Stats : NoteFieldLevel_Stats;

    protected override string PlanName => "tide";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new LookAhead(), new IntroSpin(), new JoinedSections(), sea, new SheetWipe(), cubicle, harshFailbar, strips,
        new ManyViews(), new ClosedEyes(), night, new Flashes(), new CirclingTiles(), clock, eyelids, new EndingTwist(),
        results, new TemperedTiles { Hot = slumpo ? extraHotTiles : hotTiles, Cold = slumpo ? extraColdTiles : coldTiles },
    ];

    private static readonly int[] hotTiles =
        [29, 36, 44, 51, 60, 66, 72, 78, 108, 114, 132, 138, 254, 258, 278, 281, 284, 287, 310, 313, 316, 319];
    private static readonly int[] coldTiles =
        [14, 21, 84, 90, 96, 102, 120, 126, 144, 202, 210, 231, 239, 267, 271, 294, 297, 300, 303];
    private static readonly int[] extraHotTiles =
    [
        37, 40, 46, 49, 56, 59, 65, 68, 84, 90, 123, 131, 138, 144, 172, 213, 284, 287, 290, 293, 300, 303, 306, 309, 332, 335, 338,
        341, 364, 367, 370, 373,
    ];
    private static readonly int[] extraColdTiles =
    [
        2, 9, 17, 20, 26, 29, 96, 102, 119, 127, 136, 146, 151, 156, 161, 166, 176, 217, 238, 246, 267, 275, 279, 316, 319, 322, 325,
        348, 351, 354, 357,
    ];

    public override void OnCreate()
    {
        base.OnCreate();
        // From the pause menu, the second section starts a tile later than usual, so that players don't see where the first one
        // led.
        GCS.pauseMedalFloors![1]++;
    }

    public override void Update()
    {
        base.Update();
        if (hasCheckedStart || scnGame.instance.isLoading) return;
        hasCheckedStart = true;
        HideTilesBeforeCheckpoint();
    }

    protected override void RegisterActions()
    {
        mb(0, SetResultTextPos2, 9999);
        mb(229, results.ShowFinalResults, -1);
    }

    /// <summary>
    /// Hides the tiles that lead to the second section when a run starts there. Only called when the level is ready, because
    /// effects find no tile on an inactive object.
    /// </summary>
    private void HideTilesBeforeCheckpoint()
    {
        int checkpointTile = Score.Sections[0].Last;
        if (GCS.checkpointNum != checkpointTile) return;
        foreach (scrFloor floor in lm.listFloors.GetRange(checkpointTile - 4, 4)) floor.Object.SetActive(false);
    }
}
