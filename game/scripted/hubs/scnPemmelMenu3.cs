/*
 * Builds the hub around world T5 and places the planets on arrival. Build loads the room and,
 * except on phones, lays the path that Start then relies on. GCS.worldEntrance carries the world
 * to arrive at, and Start clears it once used.
 */
namespace Tessaroon;

/// <summary>On the nightstand, at ten past four. The last world hangs alone, and the eye in its window won't close.</summary>
public sealed class scnPemmelMenu3 : StoryHub
{
    /// <summary>
    /// AddTiles puts the first row at y = 3 and the first column at x = -4, so "s" (fourth row,
    /// fifth column) lands on (0, 0), which other methods use as a literal.
    /// </summary>
    private const string Plan = """
                   5 v
        Eooooooooooooo
            o
            s
            o
         Dooooooooooooooooooooooooooooo
                  1 v   2 v   3 v   4 v
        """;

    public MenuArrow toStage = null!;

    public override string Song => "songNightstand";
    public override string PhoneMap => "pemmel3";
    protected override string CentredWorld => "T5";
    protected override string WorldForZeroKey => "T5";

    public override void Build()
    {
        room = HubRoom.Load("hub-nightstand", new Vector2(5, 5), startsOnPath: !isMobile);
        room.Find("minute")!.Add<StuckHand>();
        NightstandAnimation.AddTo(room);
        // Phones get no path or arrow, so toStage stays null there; Start only touches it in its
        // desktop branch.
        if (isMobile) return;
        path.AddTiles(-4, 3, Plan);
        controller.firstFloor = path[0, 0];
        if (path.EntranceTo("T5") != null) WatchfulEye.AddTo(scrPortal.portals["T5"]);
        toStage = ArrowTemplate.Make(3, 1, 0);
        exitText = WorldTexts.Label(path.FindAll('E')[0].Transform, new Vector2(0, -0.8f), "zephrane.exitWorld");
    }

    public override void Start()
    {
        Persistence.AdvanceStoryTo(StoryWorlds.IsWon("T5") ? 6 : 5);
        if (isMobile)
        {
            Enabled = false;
            ShowPhoneMenu(GCS.worldEntrance == "TP" ? mobileMenu!.map!.portalLUT["T5"] : null);
        }
        else
        {
            toStage.FadeIn(1);
            MovePlanetsTo((0, 0), instant: true);
            JumpToWorldPortal(GCS.worldEntrance, instant: true);
        }
        GCS.worldEntrance = null;
    }

    protected override (int X, int Y)? FindJumpTile(string? world)
    {
        if (world == null) return null;
        if (!GCS.puzzle) return TileInFrontOf(world);
        // Clearing the flag limits the return to the start tile to one jump; later ones lead to
        // the world's own tile.
        GCS.puzzle = false;
        return (0, 0);
    }

    protected override PositionState CameraStateAt(int x, int y) =>
        y == 2 ? PositionState.PemmelMenu3TopLane
        : y == -2 && x >= 3 ? PositionState.PemmelMenu3BottomLane : PositionState.None;
}
