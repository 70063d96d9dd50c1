namespace Tessaroon;

/// <summary>
/// The pile of paper under the path. What it shows depends only on the beat; with reduced effects or low quality it stays at the
/// first picture.
/// </summary>
public sealed class InkSheets : StoryPiece
{
    /// <summary>
    /// The beat that is shown with reduced effects or low quality: the first blot has become a whale, and the pen has gone.
    /// </summary>
    private const double ReducedMotionBeat = 13;
    private const float DefaultAspect = 1.7777778f, SmallScale = 0.6f;
    private static readonly Vector2 deskSize = new(26, 24);

    [Part] private SceneObject desk = null!;

    private InkSheet[] sheets = [];

    public double Beat => IsMotionReduced ? ReducedMotionBeat : songBeat;
    /// <summary>All strokes, in the order in which they are drawn.</summary>
    public List<PenStroke> Strokes { get; } = [];
    /// <summary>Scale of sizes and distances: 1 on screens of 16:9 and wider, less on narrower ones.</summary>
    public float AspectScale { get; } = MathF.Min(1, Window.Aspect / DefaultAspect);

    public override void SetUp()
    {
        WorldParts.Fill(desk, deskSize);
        (InkPicture, Vector2, float)[][] pictures =
        [
            [Alone(InkPicture.WhaleOrElephant)], [Alone(InkPicture.TramOrCrocodile)], [Alone(InkPicture.DuckOrHare)],
            [Alone(InkPicture.TreeOrLamp)], [Alone(InkPicture.DwarfOrWizard)],
            [
                Beside(InkPicture.WhaleOrElephant, -5.2f), Beside(InkPicture.TramOrCrocodile, -0.9f),
                Beside(InkPicture.TreeOrLamp, 3), Beside(InkPicture.DwarfOrWizard, 6.2f),
            ],
        ];
        sheets = [.. pictures.Select((blots, number) => new InkSheet(level.scenery.Transform, number, pictures.Length, blots))];
        Strokes.AddRange(sheets.SelectMany(static sheet => sheet.Strokes).OrderBy(static stroke => stroke.StartBeat));
        Update();

        (InkPicture, Vector2, float) Alone(InkPicture picture) => (picture, Vector2.Zero, picture.Scale * AspectScale);
        (InkPicture, Vector2, float) Beside(InkPicture picture, float x) => (picture, new Vector2(x * AspectScale, 0), SmallScale * AspectScale);
    }

    public override void Update()
    {
        foreach (InkSheet sheet in sheets) sheet.Show(Beat);
    }
}
