using System.Numerics;

namespace Tessaroon;

/// <summary>Base class of the fair's pieces: gives access to the tiles, and creates pictures.</summary>
public abstract class FairPiece : StoryPiece
{
    private static readonly Vector2 plainScenerySize = new(26, 17);
    private static readonly Color slipTextColor = Color.Hex("7a3550");

    protected Vorivi fair => (Vorivi)level;
    protected FairTiles tiles => fair.tiles;
    protected List<scrFloor> floors => lm.listFloors;
    /// <summary>Normal zoom of the level's camera, while no stall changes it.</summary>
    protected static float DefaultZoom => scnGame.instance.levelData.camZoom / 100;

    /// <summary>Hides scenery until its part of the level begins. Objects without a picture become plain rectangles.</summary>
    protected static List<Vorivi_Sprite> HideScenery(IEnumerable<SpriteRenderer> renderers) => [.. renderers.Select(static renderer =>
    {
        if (renderer.Sprite == null) WorldParts.Fill(renderer.Object, plainScenerySize);
        Vorivi_Sprite part = Vorivi_Sprite.AddTo(renderer.Object, [renderer.Sprite!]);
        part.render.Enabled = false;
        return part;
    })];

    /// <summary>Creates a picture from the fair's own drawing, as a child of the level or of another object.</summary>
    protected Vorivi_Sprite MakeSprite(string frame, Transform? parent = null, int order = 0, string layer = "FloorTop") =>
        MakeFigure("fair", frame, parent, order, layer);

    /// <summary>Writes a line of the inner voice on a slip of paper. The text is invisible at first.</summary>
    protected static Text AddText(Vorivi_Sprite slip, string key)
    {
        Text text = HudTemplates.MakeWorldText(slip.Transform, "Words");
        text.Transform.Parent!.LocalScale *= 0.62f;
        text.Content = QelString.Get(key);
        text.OutlineWidth = 0;
        text.Color = slipTextColor.WithAlpha(0);
        QelString.SetLocalizedFont(text);
        return text;
    }

    /// <summary>
    /// Creates a figure whose parent turns it about its middle, although its drawing has its origin at the lower edge.
    /// </summary>
    protected Vorivi_Sprite MakeCentredFigure(string drawing, string row, float centreY, float scale, int order)
    {
        Vorivi_Sprite figure = MakeFigure(drawing, row, new SceneObject(row, level.Transform).Transform, order);
        figure.Transform.LocalScale = new Vector3(scale);
        figure.Transform.LocalPosition = new Vector3(0, -centreY * scale, 0);
        return figure;
    }

    protected Vorivi_Sprite MakeFigure(string drawing, string row, Transform? parent = null, int order = 0, string layer = "FloorTop")
    {
        FrameSheet sheet = Content.LoadDrawing($"figures/{drawing}")!;
        List<Sprite> frames = sheet.Find(row) is { } one ? [one] : sheet.GetFrames(row);
        Vorivi_Sprite figure = Vorivi_Sprite.AddTo(new SceneObject(row, parent ?? level.Transform), frames);
        (figure.render.SortingLayerName, figure.render.SortingOrder) = (layer, order);
        return figure;
    }

    protected scrFloor TileAt(double beat, TempoMap tempo)
    {
        double time = floors[1].entryTime + tempo.DurationSeconds(0, beat);
        return floors.MinBy(floor => Math.Abs(floor.entryTime - time))!;
    }

    protected Vector3 PositionOf(int tile) => floors[tile].Transform.Position;
}
