/*
 * Walks through the hubs of the story and checks where they lead, what they unlock and how the
 * progress of the story is saved. Tests set the persistent progress first and then call Open,
 * because a hub is set up from that state as it loads. On desktops, LeadTo and WayTo search the
 * tiles for a path and turn it into steps for Walk; on phones, the screens of MobileMenuController
 * are moved instead. HearOut gets cutscenes out of the way before a hub is left. Errors logged
 * during a test are collected and fail the test that checks for them.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The story's hubs, entered and left as players do, on desktops and on phones.</summary>
public sealed class HubTests : MapTest
{
    /// <summary>
    /// Filled by KeepErrors for the whole test and never cleared, so it must still be empty at each
    /// check.
    /// </summary>
    private readonly List<string> errors = [];

    public HubTests()
    {
        Log.Written += KeepErrors;
        Persistence.CompleteWorld(0);
        Persistence.savedCurrentLevel = "1-X";
    }

    public override void Dispose()
    {
        // Log.Written outlives the test. A handler left there would keep this instance alive and
        // go on collecting the errors of later tests.
        Log.Written -= KeepErrors;
        base.Dispose();
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Every_hub_can_be_entered_and_left_without_errors(bool isPhone, bool isAllComplete)
    {
        QelC.forceMobile = isPhone;
        // The scene has to match the kind of device, and Leave waits for the scene of this name.
        GCNS.sceneLevelSelect = isPhone ? GCNS.sceneLevelSelectMobile : GCNS.sceneLevelSelectDesktop;
        if (isAllComplete) GCNS.dlcWorlds.ForEach(static world => Persistence.CompleteWorld(GCNS.worldData[world].index));
        for (int progress = 0; progress <= 7; progress++)
        {
            // Set again in each round, since visiting a hub can itself advance the story. The
            // puzzle is reset for the same reason: getting through the maze completes it.
            Persistence.pemmelStoryProgress = progress;
            Persistence.banishmentPuzzleComplete = false;
            string hub = scrController.GetPemmelMenuToGoTo();
            Open(hub);
            if (isPhone && progress == 0) Walk("ul");
            HearOut();
            Leave(isPhone);
            Assert.True(errors.Count == 0, $"{hub} at {progress}: {string.Join('\n', errors)}");
        }
        Open(GCNS.sceneOxmireMenu);
        Leave(isPhone);
        Assert.Empty(errors);
    }

    /// <summary>
    /// White goes in as the base colour, so getting white back would mean that the world has no
    /// tint.
    /// </summary>
    [Fact]
    public void Story_worlds_that_do_not_exist_yet_already_have_a_colour() =>
        Assert.NotEqual(Color.White, WorldColors.Tint(Color.White, "T9", distance: 0, isDay: false));

    [Fact]
    public void On_phones_resizing_the_window_does_not_move_the_camera_of_a_hub()
    {
        QelC.forceMobile = true;
        Persistence.pemmelStoryProgress = 1;
        Open("scnPemmelMenu1");
        Assert.Equal(HubRoom.PhoneMapCentre, scrCamera.instance.Transform.Position.xy());
        Window.SetSize(2400, 1080);
        Wait(0.5);
        Assert.Equal(HubRoom.PhoneMapCentre, scrCamera.instance.Transform.Position.xy());
    }

    /// <summary>
    /// Only the middle case advances the story: winning T4 at progress 3 leads on to the puzzle and
    /// saves 4. Winning T4 again at progress 6 returns to the hub and leaves the 6 alone.
    /// </summary>
    [Theory]
    [InlineData(1, "T1-X", "scnPemmelMenu1", 1)]
    [InlineData(3, "T4-X", "TP-1", 4)]
    [InlineData(6, "T4-X", "scnPemmelMenu0", 6)]
    public void The_scene_after_winning_a_world_depends_on_the_progress_of_the_story(int progress, string level, string next, int after)
    {
        Persistence.pemmelStoryProgress = progress;
        Load(level);
        Controller.BeatLevel();
        RunUntil(() => QuorBase.sceneName == next);
        // Simulate a crash at this moment: the progress must have been saved already.
        Restart();
        Assert.Equal(after, Persistence.pemmelStoryProgress);
    }

    /// <summary>
    /// The world is saved as complete while the progress still has its old value, as when the game
    /// is closed at the results. Loading the save must catch up: T4 turns 3 into 4 and T5 turns 5
    /// into 6, while T3 leaves 2 as it is.
    /// </summary>
    [Theory]
    [InlineData("T3", 2, 2)]
    [InlineData("T4", 3, 4)]
    [InlineData("T5", 5, 6)]
    public void Quitting_the_game_at_the_results_of_a_world_loses_no_story_progress(string world, int progress, int after)
    {
        Persistence.pemmelStoryProgress = progress;
        Persistence.CompleteWorld(GCNS.worldData[world].index);
        Persistence.WriteSaveToDisk();
        Restart();
        Assert.Equal(after, Persistence.pemmelStoryProgress);
    }

    [Fact]
    public void The_story_leads_from_the_maze_under_the_bed_through_the_drawer_to_the_nightstand()
    {
        Persistence.pemmelStoryProgress = 3;
        Open(GCNS.scenePemmelMenu2);
        Assert.Equal((-18, -4), Place);
        // Reaching this tile, the end of the maze, is what completes the puzzle checked below.
        Walk(WayTo(static tile => tile.Transform.Position is { X: -4, Y: 2 }));
        Assert.True(Persistence.banishmentPuzzleComplete);
        Persistence.CompleteWorld(GCNS.worldData["T4"].index);
        // Loads the hub again so that it is set up with T4 complete, and the way to the puzzle's
        // portal can be walked.
        Open(GCNS.scenePemmelMenu2);
        LeadTo(Portal.Puzzle1);
        RunUntil(static () => QuorBase.sceneName == GCNS.sceneTP1);
        Assert.Equal("TP", GCS.worldEntrance);
        // Takes the portal directly instead of playing the puzzle level to its end.
        Controller.PortalTravelAction(Portal.PemmelDLCMap3);
        RunUntil(static () => QuorBase.sceneName == GCNS.scenePemmelMenu3);
        Assert.InRange(Persistence.pemmelStoryProgress, 5, 6);
        Wait(1);
        Assert.Equal((0, 0), Place);

        Open(GCNS.scenePemmelMenu2);
        // With the maze solved, the hub no longer puts the planets at the start of the maze.
        Assert.NotEqual((-18, -4), Place);
    }

    /// <summary>
    /// Each digit is the medal of one part of the world, and 3 is gold. "332130" holds three of
    /// them, one too few; "332133" holds four and opens T1EX.
    /// </summary>
    [Theory]
    [InlineData("332130", "3 of 6 gold medals", true)]
    [InlineData("332133", "4 of 6 gold medals", false)]
    public void A_story_world_shows_its_gold_medals_and_four_of_them_unlock_the_harder_world(string medals, string told, bool isLocked)
    {
        Persistence.CompleteWorld(GCNS.worldData["T1"].index);
        Persistence.SetMedalsForDLCLevel("T1", medals);
        Persistence.pemmelStoryProgress = 7;
        Open(GCNS.scenePemmelMenu0);
        Tap(KeyCode.Alpha1);
        Wait(1);
        Text count = scrPortal.portals["T1"].medalCount!;
        Assert.Equal((told, true), (count.Content, count.Object.IsActive));
        Assert.Equal(isLocked, scrPortal.portals["T1EX"].medalLocked);
    }

    [Fact]
    public void Number_keys_jump_to_worlds_and_a_second_press_to_the_other_version_if_there_is_one()
    {
        Persistence.pemmelStoryProgress = 6;
        Open(GCNS.scenePemmelMenu0);
        Assert.Equal((36, 0), Place);
        // The presses build on each other. The second 2 changes to the row at y = -7, and 3 then
        // stays in that row until it is pressed again. World 5 has no other version, so its second
        // press changes nothing.
        foreach ((KeyCode key, (int, int) place) in new[]
            { (KeyCode.Alpha2, (10, 0)), (KeyCode.Alpha2, (10, -7)), (KeyCode.Alpha3, (16, -7)), (KeyCode.Alpha3, (16, 0)),
              (KeyCode.Alpha5, (28, 0)), (KeyCode.Alpha5, (28, 0)), (KeyCode.Alpha6, (36, 0)) })
        {
            Tap(key);
            Assert.Equal(place, Place);
        }
    }

    [Fact]
    public void The_view_stands_still_in_the_ending_even_in_a_short_frame()
    {
        Persistence.pemmelStoryProgress = 6;
        Open(GCNS.scenePemmelMenu0);
        scrFloor trigger = World.Find<Cutscene8>()!.triggerFloor!;
        Walk(WayTo(tile => tile == trigger));
        Wait(2);
        Assert.True(Controller.isCutscene);
        Vector3 position = Controller.camy.Transform.Position;
        // Runs the loop directly to choose the length of the frame, a quarter of one at 60 frames
        // per second. A camera still easing towards its target would show a different position.
        GameLoop.RunFrame(1 / 240.0);
        Assert.Equal(position, Controller.camy.Transform.Position);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_Overseer_reads_the_credits_until_the_ending_and_then_stays_in_bed(bool isPhone)
    {
        QelC.forceMobile = isPhone;
        Persistence.pemmelStoryProgress = 6;
        Open(GCNS.scenePemmelMenu0);
        Assert.True(HasReader());
        Cutscene8 ending = World.Find<Cutscene8>()!;
        if (isPhone) MobileMenuController.instance!.MoveInDirection(MoveDirection.Right, fromKeyboard: false, playSound: false);
        else Walk(WayTo(tile => tile == ending.triggerFloor));
        Wait(2);
        Assert.True(ending.triggered);
        HearOut();
        Assert.False(HasReader());
        // Loading the hub again shows that the change is remembered and not just part of the
        // running cutscene.
        Open(GCNS.scenePemmelMenu0);
        Assert.False(HasReader());

        static bool HasReader() => World.FindAll<scrCreditsText>().Exists(static credits => credits.os != null);
    }

    private void KeepErrors(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Error) errors.Add(entry.FullText);
    }

    private void Open(string scene)
    {
        Scenes.Load(scene);
        // The name of the scene is checked first, because the controller of the previous scene
        // could otherwise satisfy the rest.
        RunUntil(() => QuorBase.sceneName == scene && Controller.Exists() && Controller.currentState == States.PlayerControl);
        Wait(0.5);
    }

    /// <summary>
    /// Reads a running cutscene of the hub to its end. After the last cutscene above the bed, waits for the hub under the bed, to
    /// which it leads.
    /// </summary>
    private void HearOut()
    {
        // The condition does the work as well: each time it is evaluated during a cutscene it taps
        // once to move the text on. Without a cutscene it is true at once.
        RunUntil(() =>
        {
            bool isTalking = Controller.isCutscene && QuorBase.sceneName is ("scnPemmelMenu0" or "scnPemmelMenu1");
            // A press after the last line would open the world that phones show next.
            if (isTalking && World.Find<PemmelCutsceneScript>() is { scene_ended: false }) Tap();
            return !isTalking;
        });
        if (QuorBase.sceneName == GCNS.scenePemmelMenu1 && GCS.banished)
            RunUntil(static () => QuorBase.sceneName == GCNS.scenePemmelMenu2 && Controller.Exists());
        Wait(0.5);
    }

    private void LeaveOnPhone()
    {
        // Phones can't walk through the maze, so it is finished by a call.
        if (GCS.banished) World.Find<scnPemmelMenu2>()!.FinishMazeMobile();
        Wait(2.5);
        MobileMenuController menu = MobileMenuController.instance!;
        // A move can be swallowed, so up to four are tried, each from the first screen of the
        // group. The loop ends early once the way out has begun.
        for (int i = 0; i < 4 && !Controller.transitioningLevel; i++)
        {
            if (menu.selectedScreenIndex > 0) menu.JumpToScreen(menu.currentGroup![0], instant: true);
            menu.MoveInDirection(MoveDirection.Up, fromKeyboard: false, playSound: false);
            Wait(0.5);
        }
    }

    private void Leave(bool isPhone)
    {
        if (isPhone) LeaveOnPhone();
        else LeadTo(Portal.PemmelDLCMapExit);
        RunUntil(static () => QuorBase.sceneName == GCNS.sceneLevelSelect);
    }

    private void LeadTo(Portal portal) => Walk(WayTo(tile => tile.levelnumber == portal));

    /// <summary>Steps for Walk: the shortest path to a matching tile, without crossing other tiles that lead elsewhere.</summary>
    private static string WayTo(Predicate<scrFloor> isGoal)
    {
        // Breadth-first search. "ways" holds the steps to each tile reached and also marks it as
        // visited, so the first way found is a shortest one. For a goal one to the right and one
        // up, with all tiles present, the result is "ru", since right is tried before up.
        var ways = new Dictionary<(int X, int Y), string> { [Place] = "" };
        var next = new Queue<(int X, int Y)>([Place]);
        while (next.TryDequeue(out (int X, int Y) at))
            foreach ((char step, int x, int y) in new[] { ('l', -1, 0), ('r', 1, 0), ('u', 0, 1), ('d', 0, -1) })
            {
                (int X, int Y) to = (at.X + x, at.Y + y);
                // TryAdd comes last so that only tiles that can be landed on are recorded. The
                // starting tile is already in the dictionary and is never tested as a goal:
                // standing on the only match ends in the exception.
                if (scrPlanet.GetFloorAtPosition(new Vector2(to.X, to.Y)) is not { } tile || !tile.isLandable
                    || !ways.TryAdd(to, ways[at] + step)) continue;
                if (isGoal(tile)) return ways[to];
                // A portal can be the goal, tested above, but the search doesn't continue from it,
                // as stepping on it would leave the hub.
                if (!tile.isportal) next.Enqueue(to);
            }
        throw new InvalidOperationException($"No way leads there from {Place}");
    }
}
