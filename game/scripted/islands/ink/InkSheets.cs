namespace Tessaroon;

/// <summary>The pile of paper under the road. All of it follows from the beat, and with few effects it stays at the first picture.</summary>
public sealed class InkSheets : StoryPiece
{
    /// <summary>The first blot has become a whale, and the pen has gone.</summary>
    private const double StillBeat = 13;
    private const float UsualAspect = 1.7777778f, Small = 0.6f;
    private static readonly Vector2 deskSize = new(26, 24);

    [Part] private SceneObject desk = null!;

    private InkSheet[] sheets = [];

    public double Beat => IsCalm ? StillBeat : songBeat;
    /// <summary>In the order of the song.</summary>
    public List<PenStroke> Strokes { get; } = [];
    /// <summary>1 on usual screens, less where all must stand closer together.</summary>
    public float Narrow { get; } = MathF.Min(1, Window.Aspect / UsualAspect);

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
        Strokes.AddRange(sheets.SelectMany(static sheet => sheet.Strokes).OrderBy(static stroke => stroke.From));
        Update();

        (InkPicture, Vector2, float) Alone(InkPicture picture) => (picture, Vector2.Zero, picture.Scale * Narrow);
        (InkPicture, Vector2, float) Beside(InkPicture picture, float x) => (picture, new Vector2(x * Narrow, 0), Small * Narrow);
    }

    public override void Update()
    {
        foreach (InkSheet sheet in sheets) sheet.Show(Beat);
    }
}
