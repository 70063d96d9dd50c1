namespace Tessaroon;

/// <summary>
/// Sef beside the path: he curls up when the light goes on, uncurls when the clock strikes twelve, and sits on the path at the
/// end, when it is dark at last.
/// </summary>
public sealed class SefWalk : StoryPiece
{
    [Part] private SceneObject sef = null!, sefBody = null!;
    [Part("waypoint")] private List<Transform> waypoints = null!;

    private const float CurlBeat = 15, UncurlBeat = 230, AwakeBeat = 393;
    /// <summary>Distance from a tile's middle to its upper edge, and how far Sef keeps from the last tile.</summary>
    private const float TileTopY = 0.42f, MinEndDistance = 3;

    private Sef figure = null!;
    private scrFloor? seatTile;

    public override void SetUp() => figure = (Sef)sef.Add(new Sef
    {
        container = sef.Transform, waypoints = waypoints,
        actor = Vorivi_Sprite.AddTo(sefBody, Content.LoadDrawing("figures/sef")!.Frames),
    });

    public override void RegisterActions()
    {
        mb(CurlBeat, SefStart, 18);
        mb(UncurlBeat, SefStart2, 235);
        mb(AwakeBeat, SefStart3, AwakeBeat + 2);
    }

    public void SefStart() => Queue(CurlBeat, (0, 0, "spawn"), (0, 0.8f, "wait"), (0, 1.6f, "curl"), (0, 0, "hide"));
    public void SefStart2() => Queue(UncurlBeat, (1, 0, "spawn"), (2, 1.4f, "wait"), (2, 1.8f, "uncurl"), (2, 0, "hide"));

    public void SefStart3()
    {
        figure.actor.render.FlipX = true;
        Queue(AwakeBeat, (3, 0, "spawn"));
    }

    /// <summary>At the end, Sef sits on a tile of the path.</summary>
    public override void Update()
    {
        if (songBeat < AwakeBeat) return;
        seatTile ??= FindSeat();
        if (seatTile != null) figure.container.Position = seatTile.startPos + new Vector3(0, TileTopY, 0);
    }

    /// <summary>The last tile far enough from the end that has no other tile close above it; null if there is none.</summary>
    private scrFloor? FindSeat()
    {
        List<scrFloor> path = lm.listFloors;
        Vector3 end = path[^1].startPos;
        return path.FindLast(tile => !tile.midSpin && end.X - tile.startPos.X > MinEndDistance && !path.Exists(other =>
            MathF.Abs(other.startPos.X - tile.startPos.X) < 1 && other.startPos.Y - tile.startPos.Y is > 0.1f and < 3));
    }

    private void Queue(float beat, params ReadOnlySpan<(int Waypoint, float Seconds, string Anim)> steps)
    {
        foreach ((int waypoint, float seconds, string anim) in steps)
            figure.AddEntry(new DedezodAction(waypoints[waypoint].LocalPosition, seconds, anim));
        // For runs that start shortly after Sef has appeared, continue where he would be by now.
        figure.Advance((float)(songBeat - beat) * 60 / level.currentBPM);
    }
}
