namespace Tessaroon;

/// <summary>
/// The painted paper. During each held note, the brush makes the stroke of that chord longer. The level's events change the
/// palette, which they find on the decoration "bgController".
/// </summary>
public sealed class Paper : StoryPiece
{
    private const string ControllerTag = "bgController";
    private const float TiltDeg = 5, HiddenLength = 2;
    private const float DefaultScale = 10;
    /// <summary>
    /// A white sheet. Enlarged by <see cref="DefaultScale"/>, it is a little larger than the view on 16:9 screens; on wider ones it
    /// is enlarged further.
    /// </summary>
    private static readonly Sprite sheetSprite =
        new(new Texture(16, 9, static () => TilePictures.Paint(16, 9, static (_, _) => Color.White), "landscape"), pixelsPerUnit: 8.2f);
    /// <summary>Size of the part that continues a stroke to the left on wide screens, in the stroke's own units.</summary>
    private static readonly Vector2 tailSize = new(5, 1.1f);
    private const float TailX = -8.2f;
    /// <summary>How far each stroke reaches in the end, from the left edge of the view.</summary>
    private static readonly float[] finalLengths = [21, 16.5f, 13.5f, 10.5f];
    /// <summary>
    /// Until its last held note: how far a stroke reaches after the first one, and how much each further one adds.
    /// </summary>
    private const float FirstLength = 8, AddedLength = 5;

    [Part] private SceneObject paper = null!, sheet = null!;
    [Part] private List<Transform> stroke = null!;

    private float[] restY = [];

    /// <summary>
    /// One movement of the brush, which makes one of the painted strokes longer. Band is the number of that stroke.
    /// </summary>
    public readonly record struct Stroke(int Band, double StartBeat, double EndBeat, float StartLength, float EndLength)
    {
        public float LengthAt(double beat) =>
            StartLength + (EndLength - StartLength) * (float)Math.Clamp((beat - StartBeat) / (EndBeat - StartBeat), 0, 1);
    }

    /// <summary>The brush's movements on the paper, grouped by band.</summary>
    public List<Stroke> Strokes { get; } = [];

    public override void SetUp()
    {
        SpriteRenderer sheetRenderer = sheet.GetOrAdd<SpriteRenderer>();
        sheetRenderer.Sprite = sheetSprite;
        sheetRenderer.Transform.LocalScale = new Vector3(DefaultScale, DefaultScale, 1);
        sheet.Add<PaintingStretch>();
        restY = [.. stroke.Select(static one => one.LocalPosition.Y)];
        foreach (Transform one in stroke) AddTail(one);
        FindStrokes();
        SetUpPalettes();
    }

    public override void Update()
    {
        for (int band = 0; band < stroke.Count; band++)
        {
            float length = -HiddenLength;
            foreach (Stroke one in Strokes)
                if (one.Band == band && songBeat >= one.StartBeat) length = one.LengthAt(songBeat);
            stroke[band].LocalPosition = EndPosition(band, length);
            stroke[band].LocalEulerDeg = new Vector3(0, 0, TiltDeg);
        }
    }

    /// <summary>Position of a stroke's end, which is higher the further it is to the right.</summary>
    public Vector3 EndPosition(int band, float length)
    {
        float x = length - 5 * Window.Aspect;
        return new Vector3(x, restY[band] + MathF.Tan(TiltDeg * MathF.PI / 180) * x, 0);
    }

    /// <summary>
    /// Puts the palettes where the level's events look for them. With reduced effects or low quality, the events don't find them:
    /// the colours of the first chord stay, and the brush makes only its first stroke.
    /// </summary>
    private void SetUpPalettes()
    {
        List<scrDecoration>? controllers = IsMotionReduced ? null : decorationManager.taggedDecorations.GetValueOrDefault(ControllerTag);
        var holder = new SceneObject("Palettes", controllers?[0].Transform ?? paper.Transform);
        PaletteBG_controller colors = PaletteTemplate.ApplyPalette(paper, holder, PaintColors.Palettes);
        if (controllers != null) return;
        colors.paletteCam.Get<PaletteFilter>()!.palette = colors.palettes[1];
        Strokes.RemoveRange(1, Strokes.Count - 1);
    }

    private static void AddTail(Transform stroke)
    {
        var end = stroke.Get<SpriteRenderer>()!;
        SpriteRenderer tail = WorldParts.Picture(stroke, "Tail", WhiteSquare.Sprite, end.SortingOrder, end.SortingLayerName);
        tail.Fill = SpriteFill.Stretched;
        tail.Size = tailSize;
        tail.Color = end.Color;
        tail.Transform.LocalPosition = new Vector3(TailX - tailSize.X / 2, 0, 0);
    }

    private void FindStrokes()
    {
        var held = lm.listFloors.Where(static tile => tile.holdLength >= 0 && tile.nextfloor != null)
            .GroupBy(tile => PaintColors.BandOf(PaintBoxScore.PanAt(level.BeatOf(tile))));
        foreach (IGrouping<int, scrFloor> band in held)
        {
            scrFloor[] tiles = [.. band];
            float length = -HiddenLength;
            for (int i = 0; i < tiles.Length; i++)
            {
                float end = i == tiles.Length - 1 ? finalLengths[band.Key] : FirstLength + AddedLength * i;
                Strokes.Add(new Stroke(band.Key, level.BeatOf(tiles[i]), level.BeatOf(tiles[i].nextfloor!), length, end));
                length = end;
            }
        }
    }
}
