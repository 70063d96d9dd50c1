namespace Tessaroon;

/// <summary>
/// The path leads up to the star and comes down as its own mirror image. After the last press the view shows all of it, and both
/// halves are drawn at once, from their ends to the star.
/// </summary>
public sealed class WayToStar : StoryPiece
{
    internal const float TopBeat = 80, EndBeat = 160, StarBeat = 168;
    private const float ZoomBeats = 4, DrawnFrom = 162, RoomBeat = 169.5f, Width = 0.62f, EdgeWidth = 1.3f;
    /// <summary>
    /// Limit for the path's highest point in the final view, and height of the water there, in multiples of half the view's
    /// height: at first below the title, then below the texts for a win.
    /// </summary>
    private const float Upper = 0.66f, UpperWhenWon = 0.28f, Water = -0.11f, WaterWhenWon = -0.15f;
    private const float WidthShare = 0.92f;
    private static readonly Color paper = Color.Hex("eef0ff"), edge = Color.Hex("7a5fd0").WithAlpha(0.5f), gold = Color.Hex("ffd27a");

    private readonly List<(List<Vector3> Way, LineRenderer[] Bands)> halves = [];

    /// <summary>Halfway between the two highest tiles.</summary>
    internal Vector2 Top { get; private set; }
    /// <summary>Position of the first tile. The path ends at the same height.</summary>
    internal Vector2 Ground { get; private set; }

    public override void WriteBeats()
    {
        mb(EndBeat, LookBack, 9999);
        mb(RoomBeat, MakeRoom, 9999);
    }

    public override void Start()
    {
        List<scrFloor> tiles = lm.listFloors;
        for (int tile = level.TileOn(EndBeat) + 1; tile < tiles.Count; tile++) tiles[tile].auto = true;
        controller.looksBackWhenWon = false;
        int top = level.TileOn(TopBeat), last = level.TileOn(EndBeat);
        Ground = tiles[0].startPos.xy();
        Top = (tiles[top - 1].startPos.xy() + tiles[top].startPos.xy()) / 2;
        AddHalf([.. tiles.Take(top)]);
        AddHalf([.. tiles.Take(last + 1).Skip(top).Reverse()]);
    }

    public override void Update()
    {
        if (songBeat < DrawnFrom) return;
        float share = Motion.Share(songBeat, DrawnFrom, StarBeat);
        foreach ((List<Vector3> way, LineRenderer[] bands) in halves)
        {
            int count = (int)(share * way.Count);
            foreach (LineRenderer band in bands)
                while (band.Points.Count < count) band.Points.Add(way[band.Points.Count]);
            bands[^1].EndColor = Color.Mix(paper, gold, Motion.Share(songBeat, StarBeat - 1, StarBeat + 1));
        }
    }

    private void LookBack() => Show(Upper, Water, ZoomBeats);
    private void MakeRoom() => Show(UpperWhenWon, WaterWhenWon, StarBeat + ZoomBeats - RoomBeat);

    private void Show(float upper, float water, float inBeats)
    {
        float half = MathF.Max((Top.X - Ground.X) / (WidthShare * Window.Aspect), (Top.Y - Ground.Y) / (upper - water));
        controller.ShowPlace(new Vector2(Top.X, Ground.Y - water * half), half, beats(inBeats));
    }

    private void AddHalf(List<scrFloor> tiles)
    {
        List<Vector3> way = [.. tiles.Select(static tile => tile.startPos with { Z = 0 }), new Vector3(Top, 0)];
        halves.Add((way, [AddBand(EdgeWidth, edge, 0), AddBand(Width, paper, 1)]));
    }

    private static LineRenderer AddBand(float width, Color color, int order)
    {
        var band = new SceneObject("Band").Add<LineRenderer>();
        (band.SortingLayerName, band.SortingOrder) = ("FloorCover", order);
        band.StartWidth = band.EndWidth = width;
        band.StartColor = band.EndColor = color;
        return band;
    }
}
