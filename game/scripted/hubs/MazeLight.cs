namespace Tessaroon;

/// <summary>
/// Keeps the maze dark except around the planets until they find the way out. Tiles that they have visited stay visible in a warm
/// colour.
/// </summary>
public sealed class MazeLight : QuorBase
{
    private const float FullyLitDistance = 2, FarDistance = 5, VisitedAlpha = 0.55f, SpreadSecondsPerTile = 0.05f;
    private const float MuffledVolume = 0.35f, SecondsToClear = 2;
    private static readonly Color warm = Color.Hex("F2A98C");

    private static readonly Color glow = Color.Hex("FFB07A").WithAlpha(0.16f);

    public required scrFloor[] tiles;
    public bool isDark;
    /// <summary>
    /// Brightness of the room around the maze. While the maze is dark, 0 until the way out is found, then rising to 1 within a
    /// second.
    /// </summary>
    public float RoomBrightness => isDark ? MathF.Min(1, spreadSeconds) : 1;
    private readonly HashSet<scrFloor> visited = [];
    private SpriteRenderer glowRenderer = null!;
    private Vector3 spreadOrigin;
    private float spreadSeconds;
    private bool isSpreading;

    public override void OnCreate()
    {
        glowRenderer = WorldParts.Shape(Transform, "Light", new Material("Shapes/Glow"), order: 20, layer: "Bg");
        glowRenderer.Transform.LocalScale = new Vector3(9);
        glowRenderer.Color = Color.Clear;
    }

    /// <summary>Lights up the whole maze, from one place outwards.</summary>
    public void LightUpFrom(Vector3 from) => (spreadOrigin, isSpreading) = (from, isDark);

    public override void Update()
    {
        if (!isDark) return;
        if (controller.currFloor.OrNull() is { } currentTile && Array.IndexOf(tiles, currentTile) >= 0 && visited.Add(currentTile))
            currentTile.SetTileColor(warm);
        if (isSpreading) spreadSeconds += Time.Delta;
        Vector3 planetPosition = controller.chosenPlanet.Transform.Position;
        // The song is quiet at first, as if it came through the bed above, and gets louder as the light spreads.
        conductor.song.Volume = MathF.Min(1, MuffledVolume + spreadSeconds / SecondsToClear);
        glowRenderer.Transform.Position = planetPosition;
        glowRenderer.Color = glow;
        bool isAllLit = true;
        foreach (scrFloor tile in tiles)
        {
            float distance = Vector3.Distance(tile.Transform.Position, planetPosition);
            float alpha = Numbers.Clamp01((FarDistance - distance) / (FarDistance - FullyLitDistance));
            if (visited.Contains(tile)) alpha = MathF.Max(alpha, VisitedAlpha);
            float spreadBeyondTile = spreadSeconds / SpreadSecondsPerTile - Vector3.Distance(tile.Transform.Position, spreadOrigin);
            if (isSpreading) alpha = MathF.Max(alpha, Numbers.Clamp01(spreadBeyondTile / FarDistance));
            tile.opacity = alpha;
            tile.ApplyOpacity();
            isAllLit &= alpha == 1;
        }
        isDark = !isAllLit;
        if (!isDark) glowRenderer.ColorTo(Color.Clear, 1);
    }
}
