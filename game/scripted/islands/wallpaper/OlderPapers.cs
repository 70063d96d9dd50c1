namespace Tessaroon;

/// <summary>
/// A corner of the wallpaper peels off, then all of it. Below it is an older one with a border, below that another one, and so on
/// down to the first. While the last note rings, the top one falls back as if nothing had happened. With reduced effects or low
/// quality, the wallpaper stays on the wall.
/// </summary>
public sealed class OlderPapers : StoryPiece
{
    private const float CornerPeelBeat = 108, FullPeelBeat = 124, PatternsStartBeat = 128, PolarBeat = 144, FallBackBeat = 152;
    private const float CornerPeelDistance = 4, FullPeelDistance = 26, FlapHalfWidth = 2, SheetSize = 60, BandWidth = 3;
    private const float ViewHeight = 10;
    private static readonly Vector2 wallSize = new(27, 18);

    [Part] private SceneObject torn = null!, older = null!, border = null!;
    [Part] private Transform flap = null!;

    private scrPAPPart3BG background = null!;
    /// <summary>How far the peeling edge is from the upper right corner.</summary>
    private float peelDistance;

    public override void SetUp()
    {
        WorldParts.Fill(torn, new Vector2(SheetSize));
        SpriteRenderer pattern = Papers.AddPattern(older, "roses", wallSize);
        Material borderMaterial = WorldParts.Fill(border, 1.4f * wallSize, "Scenery/Border").Material;
        borderMaterial.SetVector("_Opening", new Vector4(ViewHeight * Window.Aspect - BandWidth, ViewHeight - BandWidth, 0, 0));
        background = new scrPAPPart3BG
        {
            border = border.Transform, patternRenderer = pattern, scrollSpeed = new Vector2(0.3f, 0),
            pattern1 = Papers.Find("roses"), pattern2 = Papers.Find("boats"), pattern3 = Papers.Find("rings"), pattern4 = Papers.Find("first"),
        };
        older.Add(background);
    }

    public override void RegisterActions()
    {
        if (IsMotionReduced) return;
        mbq(CornerPeelBeat, () => Peel(CornerPeelDistance, beats(4)), () => Peel(CornerPeelDistance, 0), FullPeelBeat);
        mbq(FullPeelBeat, () => Peel(FullPeelDistance, beats(4)), () => Peel(FullPeelDistance, 0), FallBackBeat);
        mb(FallBackBeat, () => Peel(0, beats(4)), FallBackBeat + 4);
        for (int bar = 0; bar < 4; bar++)
        {
            int pattern = bar + 1;
            mb(PatternsStartBeat + 4 * bar, () => ShowPattern(pattern), PolarBeat);
        }
        mb(PolarBeat, ShowPolarPattern, 999);
        mb(PolarBeat + 4, () => background.SetTileSize(2), 999);
        for (float beat = PatternsStartBeat; beat < FallBackBeat; beat++) mb(beat, background.Pulse, -1);
    }

    public override void Update()
    {
        // The edge runs from the upper left to the lower right, and moves away from the upper right corner.
        Vector2 corner = new Vector2(ViewHeight * Window.Aspect, ViewHeight) / 2, direction = -Vector2.One / MathF.Sqrt(2);
        torn.Transform.LocalPosition = new Vector3(corner + direction * (peelDistance - SheetSize / 2), 0);
        flap.LocalPosition = new Vector3(corner + direction * peelDistance, 0);
        flap.LocalScale = new Vector3(peelDistance / FlapHalfWidth);
    }

    private void Peel(float distance, float seconds)
    {
        Tweens.Kill(this);
        Tweens.To(() => peelDistance, value => peelDistance = value, distance, seconds).WithEase(Ease.InOutCubic).WithTarget(this);
    }

    private void ShowPattern(int pattern)
    {
        background.SetPattern(pattern);
        background.ResetOffset();
        background.SetScrollSpeed(pattern % 2 == 0 ? new Vector2(0, 0.6f) : new Vector2(0.6f, 0));
    }

    private void ShowPolarPattern()
    {
        background.SetPattern(4);
        background.SetPolar(1);
        background.SetScrollSpeed(new Vector2(0.3f, 0.9f));
    }
}
