/*
 * Checks travel between the main map and its islands, and which island levels open as others are
 * completed. EnterWith saves the completed worlds and then enters the map, because what is
 * unlocked is decided from that saved state. The planets then move by walking, number keys, game
 * pad or direct jumps, and the tests compare Place with the expected tile and Chosen with the
 * level behind the island's portal. Flights take time, so a wait comes before the position is
 * read.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The islands of the map: how players get there and back, and which levels are unlocked.</summary>
public class IslandTests : MapTest
{
    private static LevelSelectIsland Xtra => Map.islands[GCNS.WorldData.IslandType.Xtra];

    /// <summary>
    /// Null while the portal is closed. Otherwise the name of a world such as "XF", or of a level
    /// such as "XF-X" when its speed trial is selected.
    /// </summary>
    private static string? Chosen(LevelSelectIsland island) => island.portalFloor.isportal ? island.portalFloor.arguments : null;

    /// <summary>
    /// "complete" lists worlds separated by spaces. They must be saved before Enter loads the map.
    /// </summary>
    private void EnterWith(string complete, bool withTrials = false)
    {
        foreach (string world in complete.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Persistence.CompleteWorld(GCNS.worldData[world].index, withTrials);
        // Skip the cutscenes that show newly opened parts of the map.
        Persistence.playedFirst5WorldsCutscene = Persistence.playedWorld6Cutscene = true;
        Enter(GCNS.sceneLevelSelect);
    }

    /// <summary>
    /// Expects that a portal has just been entered. Waits for the level to finish loading, checks
    /// that it is the right one, then quits and waits until the map can be played again.
    /// </summary>
    private void PlayAndLeave(string level)
    {
        RunUntil(static () => QuorBase.sceneName == GCNS.sceneGame && scnGame.instance.OrNull() is { isLoading: false });
        Assert.Equal(level, GCS.internalLevelName);
        Controller.QuitToMainMenu();
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        Wait(1);
    }

    /// <summary>
    /// Without the sixth world, the step up just ends on the tile at (0, 1). With it, the same step
    /// flies on to (0, 9), even if no other world is complete. From both places one step down leads
    /// back to (0, 0).
    /// </summary>
    [Theory]
    [InlineData("1 2 3 4 5", 0, 1, false)]
    [InlineData("1 2 3 4 5 6", 0, 9, true)]
    [InlineData("6", 0, 9, true)]
    public void The_tile_to_the_Xtra_island_only_flies_there_once_the_sixth_world_is_complete(string complete, int x, int y, bool opens)
    {
        EnterWith(complete);
        Walk("u");
        Wait(2);
        Assert.Equal(((x, y), opens, true), (Place, Persistence.unlockedXF, Controller.responsive));
        Assert.Equal(Controller.currFloor!.Transform.Position, Controller.chosenPlanet.Transform.Position);
        Walk("d");
        Wait(2);
        Assert.Equal((0, 0), Place);
        Walk("l");
    }

    [Fact]
    public void The_tile_to_the_Xtra_island_is_only_there_while_the_planets_are_near()
    {
        EnterWith("1 2 3 4 5");
        Assert.True(IsTile(0, 1));
        // The seventh step to the left takes the tile away and a single step back restores it, so
        // this tests the exact limit of the distance.
        Walk("lllllll");
        Wait(1);
        Assert.False(IsTile(0, 1));
        Walk("r");
        Wait(1);
        Assert.True(IsTile(0, 1));
    }

    /// <summary>Worlds that this release lacks can't be selected.</summary>
    [Theory]
    [InlineData("6", "XF - - PA - RJ XN XM XS")]
    [InlineData("6 XF", "XF XC - PA - RJ XN XM XS")]
    [InlineData("6 XC", "XF XC XH PA - RJ XN XM XS")]
    [InlineData("6 XF XC XH", "XF XC XH PA XR RJ XN XM XS")]
    public void Completing_levels_of_the_Xtra_island_unlocks_further_ones(string complete, string opened)
    {
        EnterWith(complete);
        Map.JumpTo(PositionState.XtraIsland, instant: true);
        string found = "";
        for (KeyCode digit = KeyCode.Alpha1; digit <= KeyCode.Alpha9; digit++)
        {
            // Without this, a locked key would leave the previous world selected and it would be
            // recorded twice.
            Xtra.DeselectWorld();
            Tap(digit);
            found += (Chosen(Xtra) ?? "-") + " ";
        }
        // Worlds missing from GCNS.allWorlds are expected as "-", so the same rows hold for
        // releases with fewer worlds.
        Assert.Equal(opened.Split(' ').Select(static world => GCNS.allWorlds.Contains(world) ? world : "-"), found.TrimEnd().Split(' '));
    }

    /// <summary>
    /// One neighbour alone, MN or ML, isn't enough. A single earlier attempt opens the toy box
    /// without either.
    /// </summary>
    [Theory]
    [InlineData("1 2 3 4 5 MN", 0, false)]
    [InlineData("1 2 3 4 5 ML", 0, false)]
    [InlineData("1 2 3 4 5 MN ML", 0, true)]
    [InlineData("1 2 3 4 5", 1, true)]
    public void The_toy_box_is_unlocked_once_both_neighbours_are_complete_or_it_has_been_played(string complete, int attempts, bool opens)
    {
        Persistence.SetWorldAttempts(GCNS.worldData["MO"].index, attempts);
        EnterWith(complete);
        Assert.Equal(opens, Map.islands[GCNS.WorldData.IslandType.Lyrrix].worldTiles["MO"].Enabled);
    }

    [Fact]
    public void After_leaving_an_island_level_the_planets_are_in_front_of_its_open_portal()
    {
        EnterWith("1 2 3 4 5 6 XF");
        Map.JumpTo(PositionState.XtraIsland, instant: true);
        // Counted from (0, 9), this ends at (-5, 10), which selects XF. The next walk returns
        // along y = 9 to the middle and goes up into the portal.
        Walk("lllllu");
        Walk("drrrrruu");
        PlayAndLeave("XF-X");
        Assert.Equal(((0, 10), "XF", PositionState.XtraIsland), (Place, Chosen(Xtra), Map.camy.positionState));
        Tap(KeyCode.Alpha1);
        // Pressing the key of the selected world again switches to its speed trial, which Chosen
        // reports as "XF-X".
        Tap(KeyCode.Alpha1);
        Assert.Equal("XF-X", Chosen(Xtra));
        Tap(KeyCode.Alpha0);
        Walk("u");
        PlayAndLeave("XF-X");
        Assert.Equal(((0, 10), "XF-X", true, true), (Place, Chosen(Xtra), Xtra.speedTrial, GCS.speedTrialMode));
        // Walking to the tile of XF again selects the normal level and so turns the speed trial
        // off.
        Walk("drrrd");
        Assert.Equal(("XF", false), (Chosen(Xtra), Xtra.speedTrial));
        Walk("ullld");
        Wait(2);
        Assert.Equal((0, 0), Place);
    }

    [Fact]
    public void After_winning_an_island_level_the_next_one_can_be_selected()
    {
        EnterWith("1 2 3 4 5 6");
        Load("XF-X", isAuto: true);
        Start();
        PlayToEnd();
        Wait(2);
        Tap();
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        Wait(1);
        Assert.Equal(((0, 10), "XF"), (Place, Chosen(Xtra)));
        Tap(KeyCode.Alpha2);
        Assert.Equal("XC", Chosen(Xtra));
    }

    /// <summary>
    /// The last two cases differ only in the completed trials, which alone add the second gem at
    /// (10, -1).
    /// </summary>
    [Theory]
    [InlineData("1 2 3 4", false, false)]
    [InlineData("1 2 3 4 5", true, false)]
    [InlineData("1 2 3 4 5 6 B", true, false)]
    [InlineData("1 2 3 4 5 6 B", true, true)]
    public void Gems_beside_the_path_lead_to_the_unlocked_islands_and_back(string complete, bool hasStairs, bool hasRoof)
    {
        EnterWith(complete, withTrials: hasRoof);
        Assert.Equal((hasStairs, hasRoof), (IsTile(8, -1), IsTile(10, -1)));
        if (hasStairs) Travel((8, -2), "u", (-25, 27), "u");
        if (hasRoof) Travel((10, -2), "u", (0, 21), "d");
    }

    private static bool IsTile(int x, int y) => scrPlanet.GetFloorAtPosition(new System.Numerics.Vector2(x, y)).Exists();

    /// <summary>
    /// The portal of world 1 is at x = 5, so reaching x = 8 takes three steps to the right and x =
    /// 10 takes five. Going back must end on the same tile that the flight began from.
    /// </summary>
    private void Travel((int X, int Y) from, string there, (int, int) arrival, string back)
    {
        Map.JumpToWorldPortal("1");
        Walk(new string('r', from.X - 5) + there);
        Wait(2.5);
        Assert.Equal((arrival, true), (Place, Controller.responsive));
        Walk(back);
        Wait(2.5);
        Assert.Equal(from, Place);
        Walk("l");
    }

    /// <summary>
    /// Key 1 first jumps to a portal, then the planets walk away from it. The pad must choose its
    /// target from where they stand now, not from that earlier jump.
    /// </summary>
    [Theory]
    [InlineData("llllluu", PadButton.Right, 5, -2)]
    [InlineData("llllldddd", PadButton.Up, 0, 0)]
    public void After_walking_a_game_pad_jumps_from_the_new_position(string way, PadButton direction, int x, int y)
    {
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        EnterWith("1 2");
        Tap(KeyCode.Alpha1);
        Wait(1);
        Walk(way);
        Steer(direction);
        Assert.Equal((x, y), Place);
    }

    [Fact]
    public void A_game_pad_jumps_between_islands_and_between_their_levels()
    {
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        EnterWith("1 2 3 4 5 6 B XF", withTrials: true);
        Steer(PadButton.Up);
        Steer(PadButton.Right);
        Assert.Equal("XF", Chosen(Xtra));
        Steer(PadButton.Right);
        // From XF, the first press goes to XC and the second to PA. XH between them is still
        // locked because XC isn't complete.
        Steer(PadButton.Right);
        Assert.Equal("PA", Chosen(Xtra));
        Steer(PadButton.Up);
        Assert.Equal(((0, 10), "PA"), (Place, Chosen(Xtra)));
        Steer(PadButton.Down);
        Assert.Equal((0, 0), Place);
        // Repeated presses of Up go from the start through the islands in this order. They need
        // the worlds and trials completed above.
        foreach ((int, int) anchor in new[] { (0, 9), (-25, 27), (0, 23), (0, -19) })
        {
            Steer(PadButton.Up);
            Wait(2);
            Assert.Equal(anchor, Place);
        }
    }
}
