/*
 * Dresses the house once in SetUp and animates it in Update. SetUp fills the surfaces, builds the
 * hedge, glow-worms and text, then hangs effects on the tiles, so the text changes and blinking
 * shapes are cued by the path and not by Update. Update mixes the colours, moves the hedge with
 * the camera and reveals the text. The text component in line links both halves: tile effects
 * write to it, and Update waits until it has measured itself.
 */
namespace Tessaroon;

/// <summary>
/// Details of the house: shapes that blink on the panes with the snare, text that scrolls along the wall, hedges with glow-worms,
/// and the colours of the evening.
/// </summary>
public sealed class HouseLife : StoryPiece
{
    private const float LettersFrom = 12, ShapesFrom = 112;
    private const int Letters = 5;
    private const float LetterSize = 22, HedgeWidth = 33, HedgeShare = 1.2f;
    /// <summary>
    /// In song beats, with From included and To excluded, so (32, 48) covers the snares on 33 to
    /// 47.
    /// </summary>
    private static readonly (float From, float To)[] choruses = [(32, 48), (64, 80), (112, 152)];
    private static readonly Color evening = Color.Hex("a33d33"), night = Color.Hex("5e2236"), roof = Color.Hex("ffd0a0"), nightRoof = Color.Hex("5c2a44");

    [Part] private SceneObject wall = null!, cornice = null!, frieze = null!, letters = null!, worms = null!;
    [Part] private List<Transform> bush = null!;
    [Part] private List<SpriteRenderer> worm = null!;

    private SpriteRenderer front = null!, edge = null!;
    private PassingRow hedge = null!;
    private scrOptionsExperiencingText line = null!;

    public override void SetUp()
    {
        front = WorldParts.Fill(wall, new Vector2(30, 18));
        edge = WorldParts.Fill(cornice, new Vector2(30, 0.5f));
        WorldParts.Fill(frieze, new Vector2(30, 0.44f));
        hedge = new PassingRow(bush, HedgeWidth, HedgeShare);
        worms.Add(new scrOptionsDot { dotTransforms = [.. worm.Select(static one => one.Transform)], dotRenderers = [.. worm] });
        RectTransform board = MapWriting.Board("Board", letters.Transform, Vector2.Zero, new Vector2(10, 30), "Bg");
        board.Object.Get<Canvas>()!.SortingOrder = 4;
        line = new scrOptionsExperiencingText { experiencingTexts = [.. Enumerable.Range(0, Letters).Select(_ => AddText(board))] };
        letters.Add(line);
        // Tiles within 0.01 of half a turn get no effect, so the text keeps the angle of the
        // latest bend instead of jumping to 180.
        foreach (scrFloor tile in lm.listFloors)
            if (Math.Abs(tile.angleLength - Math.PI) > 0.01) Put(tile, new ffxSetOptionsText { experiencingText = line });
        if (!lowVfx) AddShapes();
    }

    public override void Update()
    {
        // The product of a rising and a falling ramp: 0 before LightsOut, 1 while the lights are
        // out, and 0 again one beat after LightsOn.
        float dark = Motion.Share(songBeat, HouseFront.LightsOut, HouseFront.LightsOut + 1) * (1 - Motion.Share(songBeat, HouseFront.LightsOn, HouseFront.LightsOn + 1));
        (front.Color, edge.Color) = (Color.Mix(evening, night, dark), Color.Mix(roof, nightRoof, dark));
        hedge.Pass(level.camy.Transform.Position.X);
        // Measuring ends by hiding the letters, so showing them before generatedWidth is set would
        // be undone.
        if (songBeat >= LettersFrom && line.generatedWidth && !letters.ActiveSelf) letters.SetActive(true);
    }

    private static Text AddText(RectTransform board)
    {
        Text text = Widgets.Label(Widgets.Area(board, "Letters", new Vector2(0.5f), Vector2.Zero, new Vector2(10, 30)), LetterSize, TextAlign.Centre);
        (text.Color, text.Wraps) = (roof, false);
        return text;
    }

    private void AddShapes()
    {
        foreach (scrFloor tile in lm.listFloors)
        {
            double beat = Math.Round(tile.entryBeat);
            bool isSnare = Math.Abs(tile.entryBeat - beat) < 0.01 && beat % 2 == 1 && choruses.Any(chorus => beat >= chorus.From && beat < chorus.To);
            if (!isSnare) continue;
            // Integer division keeps one shape for four beats: 33 and 35 give 8 % 4 = 0, Circle,
            // while 37 gives 9 % 4 = 1, Square.
            var shape = (OptionsShape)((int)beat / 4 % 4);
            Put(tile, new ffxSetOptionsIcons { shape = shape });
            // A red or cyan disc could be mistaken for a planet.
            if (beat >= ShapesFrom && beat % 4 == 1 && shape != OptionsShape.Circle) Put(tile, new ffxSpawnOptionsShape { targetShape = shape });
        }
        Put(lm.listFloors[^1], new ffxOptionsShapeBlink());
    }

    private static void Put(scrFloor tile, ffxPlusBase effect) => scnGame.TakeIn((ffxPlusBase)tile.Object.Add(effect));
}
