namespace Tessaroon;

/// <summary>The fourth story level: somebody left the lamp on, and Sef only gets up when it is dark.</summary>
public sealed class SunLevel(bool isExtra) : StoryLevel("T4", isExtra)
{
    public static readonly SectionStats SunLevel_Stats = new("T4"), SunLevel2_Stats = new("T4EX");

    public readonly Daylight daylight = new();
    public readonly SkyWheel sky = new();
    public readonly Bulge bulge = new();
    public readonly FloatingView view = new();
    public readonly BentTiles bentTiles = new();
    public readonly HoppingTiles hoppingTiles = new();
    public readonly PulseBars pulses = new();
    public readonly SectionResults results = new(medalDistance: 1.3f);

    public override SectionStats Stats => slumpo ? SunLevel2_Stats : SunLevel_Stats;

    protected override string PlanName => "noon";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new JoinedSections(GradePosition), sky, daylight, bulge, view, hoppingTiles, bentTiles, pulses, new SefWalk(), new SefCloud(),
        new LampBeam(), new Weights(), new LastTile(), results,
        new TemperedTiles
        {
            Hot = slumpo ? [79, 111, 149, 185, 276, 286, 298, 356, 366, 376, 395, 405] : [],
            Cold = slumpo ? [81, 113, 151, 187, 350, 370, 389] : [],
        },
    ];

    protected override void RegisterActions()
    {
        mb(0, SetResultTextPos, 9999);
        mb(399, results.ShowFinalResults, 999);
    }

    /// <summary>
    /// Where the grade of a section is shown: above its tile on the screen, also while the view is upside down.
    /// </summary>
    private (Vector2 Offset, float AngleDeg) GradePosition(int section) => section switch
    {
        0 => (new Vector2(0, 3), 0),
        3 or 4 or 5 when !lowVfx => (new Vector2(0, -2), 180),
        6 => (new Vector2(-2, 2), 0),
        _ => (new Vector2(0, 2), 0),
    };
}
