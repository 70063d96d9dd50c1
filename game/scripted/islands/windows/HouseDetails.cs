/*
 * Does most of its work in SetUp: it builds the wall, hedge and texts, then hangs effects on the
 * tiles of the path. Blinking shapes and text changes are therefore bound to tiles, not scheduled
 * by beat. Update handles what changes continuously: the colours, which follow the light beats of
 * HouseFront, the hedge, and the first showing of the text.
 */
namespace Tessaroon;

/// <summary>
/// Details of the house: shapes that blink on the panes with the snare, text that scrolls along the wall, hedges with glow-worms,
/// and the colours of the evening.
/// </summary>
public sealed class HouseDetails : StoryPiece
{
    private const float TextStartBeat = 12, ShapesStartBeat = 112;
    private const int TextCount = 5;
    private const float FontSize = 22, HedgeRowWidth = 33, HedgeParallax = 1.2f;
    /// <summary>
    /// The start is included and the end is not.
    /// </summary>
    private static readonly (float From, float To)[] choruses = [(32, 48), (64, 80), (112, 152)];
    private static readonly Color eveningColor = Color.Hex("a33d33"), nightColor = Color.Hex("5e2236"), roofColor = Color.Hex("ffd0a0"),
        nightRoofColor = Color.Hex("5c2a44");

    [Part] private SceneObject wall = null!, cornice = null!, frieze = null!, letters = null!, worms = null!;
    [Part] private List<Transform> bush = null!;
    [Part] private List<SpriteRenderer> worm = null!;

    private SpriteRenderer wallRenderer = null!, corniceRenderer = null!;
    private ParallaxRow hedge = null!;
    private scrOptionsExperiencingText scrollingText = null!;

    public override void SetUp()
    {
        wallRenderer = WorldParts.Fill(wall, new Vector2(30, 18));
        corniceRenderer = WorldParts.Fill(cornice, new Vector2(30, 0.5f));
        WorldParts.Fill(frieze, new Vector2(30, 0.44f));
        hedge = new ParallaxRow(bush, HedgeRowWidth, HedgeParallax);
        // Both arrays come from the same list in the same order, so an index means the same worm
        // in each.
        worms.Add(new scrOptionsDot { dotTransforms = [.. worm.Select(static one => one.Transform)], dotRenderers = [.. worm] });
        RectTransform board = WorldTexts.Area("Board", letters.Transform, Vector2.Zero, new Vector2(10, 30), "Bg");
        board.Object.Get<Canvas>()!.SortingOrder = 4;
        scrollingText = new scrOptionsExperiencingText { experiencingTexts = [.. Enumerable.Range(0, TextCount).Select(_ => AddText(board))] };
        letters.Add(scrollingText);
        // An angle of pi is a straight tile, so only turns get the text effect, and all of them
        // share one text object. The tolerance absorbs rounding in the angle.
        foreach (scrFloor tile in lm.listFloors)
            if (Math.Abs(tile.angleLength - Math.PI) > 0.01) AddEffect(tile, new ffxSetOptionsText { experiencingText = scrollingText });
        if (!lowVfx) AddShapes();
    }

    public override void Update()
    {
        // The product of a rising and a falling ramp: 0 until beat 80, 1 from 81 to 112, and 0
        // again from 113. It depends only on the beat, so a start in the middle gets the right
        // colours.
        float darkness = Motion.SmoothStep(songBeat, HouseFront.LightsOutBeat, HouseFront.LightsOutBeat + 1)
            * (1 - Motion.SmoothStep(songBeat, HouseFront.LightsOnBeat, HouseFront.LightsOnBeat + 1));
        (wallRenderer.Color, corniceRenderer.Color) = (Color.Mix(eveningColor, nightColor, darkness), Color.Mix(roofColor, nightRoofColor, darkness));
        hedge.Scroll(level.camy.Transform.Position.X);
        // The letters stay hidden until their width is generated, even if beat 12 has passed.
        if (songBeat >= TextStartBeat && scrollingText.generatedWidth && !letters.ActiveSelf) letters.SetActive(true);
    }

    private static Text AddText(RectTransform board)
    {
        Text text = Widgets.Label(Widgets.Area(board, "Letters", new Vector2(0.5f), Vector2.Zero, new Vector2(10, 30)), FontSize, TextAlign.Centre);
        (text.Color, text.Wraps) = (roofColor, false);
        return text;
    }

    private void AddShapes()
    {
        foreach (scrFloor tile in lm.listFloors)
        {
            double beat = Math.Round(tile.entryBeat);
            // Only tiles within 0.01 of an odd whole beat count, so tiles between beats get no
            // shape.
            bool isSnare = Math.Abs(tile.entryBeat - beat) < 0.01 && beat % 2 == 1 && choruses.Any(chorus => beat >= chorus.From && beat < chorus.To);
            if (!isSnare) continue;
            // Integer division keeps one shape for four beats, and the cycle repeats after
            // sixteen: beats 33 and 35 give 8 % 4 = 0, beat 37 gives 1.
            var shape = (OptionsShape)((int)beat / 4 % 4);
            AddEffect(tile, new ffxSetOptionsIcons { shape = shape });
            // A red or cyan disc could be mistaken for a planet.
            if (beat >= ShapesStartBeat && beat % 4 == 1 && shape != OptionsShape.Circle)
                AddEffect(tile, new ffxSpawnOptionsShape { targetShape = shape });
        }
        // Needs at least one tile in the level, as the index from the end throws on an empty list.
        AddEffect(lm.listFloors[^1], new ffxOptionsShapeBlink());
    }

    private static void AddEffect(scrFloor tile, ffxPlusBase effect) => scnGame.RegisterEffectWithTile((ffxPlusBase)tile.Object.Add(effect));
}
