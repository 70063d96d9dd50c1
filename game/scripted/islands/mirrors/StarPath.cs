namespace Tessaroon;

/// <summary>
/// The path leads up to the star and comes down as its own mirror image. After the last press the view shows all of it, and both
/// halves are drawn at once, from their ends to the star.
/// </summary>
public sealed class StarPath : StoryPiece
{
    internal const float TopBeat = 80, EndBeat = 160, StarBeat = 168;
    private const float ZoomBeats = 4, DrawStartBeat = 162, ResultsBeat = 169.5f, Width = 0.62f, EdgeWidth = 1.3f;
    /// <summary>
    /// Limit for the path's highest point in the final view, and height of the water there, in multiples of half the view's
    /// height: at first below the title, then below the texts for a win.
    /// </summary>
    private const float MaxPathTopY = 0.66f, MaxPathTopYWhenWon = 0.28f, WaterY = -0.11f, WaterYWhenWon = -0.15f;
    private const float ViewWidthFraction = 0.92f;
    private static readonly Color lineColor = Color.Hex("eef0ff"), edgeColor = Color.Hex("7a5fd0").WithAlpha(0.5f), litColor = Color.Hex("ffd27a");

    private readonly List<(List<Vector3> Points, LineRenderer[] Bands)> halves = [];

    /// <summary>Halfway between the two highest tiles.</summary>
    internal Vector2 Top { get; private set; }
    /// <summary>Position of the first tile. The path ends at the same height.</summary>
    internal Vector2 StartPosition { get; private set; }

    public override void RegisterActions()
    {
        mb(EndBeat, ShowWholePath, 9999);
        mb(ResultsBeat, MakeSpaceForResults, 9999);
    }

    public override void Start()
    {
        List<scrFloor> tiles = lm.listFloors;
        for (int tile = level.FirstTileFrom(EndBeat) + 1; tile < tiles.Count; tile++) tiles[tile].auto = true;
        controller.canShowCompletedPath = false;
        int secondHalfStart = level.FirstTileFrom(TopBeat), last = level.FirstTileFrom(EndBeat);
        StartPosition = tiles[0].startPos.xy();
        Top = (tiles[secondHalfStart - 1].startPos.xy() + tiles[secondHalfStart].startPos.xy()) / 2;
        AddHalf([.. tiles.Take(secondHalfStart)]);
        AddHalf([.. tiles.Take(last + 1).Skip(secondHalfStart).Reverse()]);
    }

    public override void Update()
    {
        if (songBeat < DrawStartBeat) return;
        float progress = Motion.SmoothStep(songBeat, DrawStartBeat, StarBeat);
        foreach ((List<Vector3> points, LineRenderer[] bands) in halves)
        {
            int count = (int)(progress * points.Count);
            foreach (LineRenderer band in bands)
                while (band.Points.Count < count) band.Points.Add(points[band.Points.Count]);
            bands[^1].EndColor = Color.Mix(lineColor, litColor, Motion.SmoothStep(songBeat, StarBeat - 1, StarBeat + 1));
        }
    }

    private void ShowWholePath() => Show(MaxPathTopY, WaterY, ZoomBeats);
    private void MakeSpaceForResults() => Show(MaxPathTopYWhenWon, WaterYWhenWon, StarBeat + ZoomBeats - ResultsBeat);

    private void Show(float maxPathTopY, float waterY, float durationBeats)
    {
        float halfHeight = MathF.Max((Top.X - StartPosition.X) / (ViewWidthFraction * Window.Aspect),
            (Top.Y - StartPosition.Y) / (maxPathTopY - waterY));
        controller.MoveCameraToPosition(new Vector2(Top.X, StartPosition.Y - waterY * halfHeight), halfHeight, beats(durationBeats));
    }

    private void AddHalf(List<scrFloor> tiles)
    {
        List<Vector3> points = [.. tiles.Select(static tile => tile.startPos with { Z = 0 }), new Vector3(Top, 0)];
        halves.Add((points, [AddBand(EdgeWidth, edgeColor, 0), AddBand(Width, lineColor, 1)]));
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
