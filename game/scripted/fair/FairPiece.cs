using System.Numerics;

namespace Tessaroon;

/// <summary>Base class of the fair's pieces: gives access to the tiles, and creates pictures.</summary>
public abstract class FairPiece : StoryPiece
{
    private static readonly Vector2 sheetSize = new(26, 17);
    private static readonly Color slipInk = Color.Hex("7a3550");

    protected Vorivi fair => (Vorivi)level;
    protected FairTiles tiles => fair.tiles;
    protected List<scrFloor> floors => lm.listFloors;
    /// <summary>Normal zoom of the level's camera, while no stall changes it.</summary>
    protected static float UsualZoom => scnGame.instance.levelData.camZoom / 100;

    /// <summary>Hides scenery until its part of the level begins. Objects without a picture become plain rectangles.</summary>
    protected static List<Vorivi_Sprite> Fold(IEnumerable<SpriteRenderer> things) => [.. things.Select(static thing =>
    {
        if (thing.Sprite == null) WorldParts.Fill(thing.Object, sheetSize);
        Vorivi_Sprite part = Vorivi_Sprite.AddTo(thing.Object, [thing.Sprite!]);
        part.render.Enabled = false;
        return part;
    })];

    /// <summary>Creates a picture from the fair's own drawing, as a child of the level or of another object.</summary>
    protected Vorivi_Sprite Make(string frame, Transform? parent = null, int order = 0, string layer = "FloorTop") =>
        Figure("fair", frame, parent, order, layer);

    /// <summary>Writes a line of the inner voice on a slip of paper. The text is invisible at first.</summary>
    protected static Text WriteOn(Vorivi_Sprite slip, string key)
    {
        Text words = HudTemplates.WorldText(slip.Transform, "Words");
        words.Transform.Parent!.LocalScale *= 0.62f;
        (words.Content, words.OutlineWidth, words.Color) = (QelString.Get(key), 0, slipInk.WithAlpha(0));
        QelString.SetLocalizedFont(words);
        return words;
    }

    /// <summary>
    /// Creates a figure whose parent turns it about its middle, although its drawing has its origin at the lower edge.
    /// </summary>
    protected Vorivi_Sprite Rolling(string drawing, string row, float middle, float size, int order)
    {
        Vorivi_Sprite figure = Figure(drawing, row, new SceneObject(row, level.Transform).Transform, order);
        figure.Transform.LocalScale = new Vector3(size);
        figure.Transform.LocalPosition = new Vector3(0, -middle * size, 0);
        return figure;
    }

    protected Vorivi_Sprite Figure(string drawing, string row, Transform? parent = null, int order = 0, string layer = "FloorTop")
    {
        FrameSheet sheet = Content.LoadDrawing($"figures/{drawing}")!;
        List<Sprite> frames = sheet.Find(row) is { } one ? [one] : sheet.Row(row);
        Vorivi_Sprite figure = Vorivi_Sprite.AddTo(new SceneObject(row, parent ?? level.Transform), frames);
        (figure.render.SortingLayerName, figure.render.SortingOrder) = (layer, order);
        return figure;
    }

    protected scrFloor TileAt(double beat, TempoMap tempo)
    {
        double time = floors[1].entryTime + tempo.Seconds(0, beat);
        return floors.MinBy(floor => Math.Abs(floor.entryTime - time))!;
    }

    protected Vector3 PlaceOf(int tile) => floors[tile].Transform.Position;
}
