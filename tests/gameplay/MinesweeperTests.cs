/*
 * Drives the minesweeper scene through simulated key presses, from the first board to the picture
 * or to a mine. The constructor loads the scene at stage 0, and Begin then waits for the player's
 * turn and returns the board. NearestHidden looks into the field to choose a tile with or without
 * a mine, Open walks there, and GoOn presses a key to leave a finished board. The stage is static
 * and carries the progress from one scene to the next, so Begin checks it each time.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays Minesweeper: moves the planets to a tile and waits there until it opens.</summary>
public class MinesweeperTests : PlayTest
{
    private static Color ColorOf(string tile) => World.FindObject(tile)!.Get<scrFloor>()!.floorRenderer.color;

    public MinesweeperTests()
    {
        // Both fields are static, so values from an earlier test would otherwise still hold here.
        scnMinesweeper.stage = 0;
        scnMinesweeper.sceneToReturnTo = GCNS.sceneMinesweeper;
        Scenes.Load(GCNS.sceneMinesweeper);
    }

    [Fact]
    public void Clearing_two_boards_leads_to_a_third_that_turns_into_a_picture()
    {
        for (int stage = 0; stage < 3; stage++)
        {
            scnMinesweeper mines = Begin(stage);
            while (!mines.won) Open(mines, NearestHidden(mines, isMine: false));
            Assert.False(mines.dead);
            // The numbers vanish only from the third board, where the colours of two tiles then
            // show that it isn't plain white.
            Assert.Equal(stage == 2, CountsInTheirTiles() == 0);
            if (stage == 2) Assert.Equal((Color.White, false), (ColorOf("Floor (0, 0)"), ColorOf("Floor (6, 1)") == Color.White));
            GoOn(mines);
        }
        // Three cleared boards count as a single clear.
        Assert.Equal((1, 0), (Persistence.kaboomClears, Persistence.kaboomDeaths));
    }

    /// <summary>
    /// The first board opens regardless of the level played before, and of the board at which the last visit ended.
    /// </summary>
    [Fact]
    public void The_code_word_on_the_map_opens_the_first_board_which_leads_to_the_second()
    {
        ZephraneManager.instance.installed = true;
        scnMinesweeper.stage = 1;
        Scenes.Load(GCNS.sceneLevelSelect);
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        GCS.internalLevelName = "1-2";
        // Relies on the key codes of the letters being consecutive: p is 15 after A. Only
        // lower-case letters work.
        foreach (char letter in "plorth") Tap(KeyCode.A + (letter - 'a'));
        RunUntil(static () => World.Find<scnMinesweeper>().Exists());
        scnMinesweeper mines = Begin(stage: 0);
        while (!mines.won) Open(mines, NearestHidden(mines, isMine: false));
        GoOn(mines);
        Begin(stage: 1);
        // The constructor had set the minesweeper scene here, so the map must have replaced it.
        Assert.Equal(GCNS.sceneLevelSelect, scnMinesweeper.sceneToReturnTo);
    }

    [Fact]
    public void The_pause_menu_offers_no_practice_even_right_after_a_boss_level()
    {
        GCS.internalLevelName = "T5-X";
        Scenes.Load(GCNS.sceneMinesweeper);
        Host.RunFrame();
        Begin(stage: 0);
        Controller.TogglePauseGame();
        PauseMenu menu = Controller.pauseMenu!;
        RunUntil(() => menu.IsShown);
        // An empty menu would pass the next check without proving anything.
        Assert.NotEmpty(menu.pauseButtons);
        Assert.DoesNotContain(menu.practiceButton, menu.pauseButtons);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mine_ends_the_run_and_a_press_restarts_the_current_board(bool isDebug)
    {
        QelC.debug = isDebug;
        scnMinesweeper mines = Begin(stage: 0);
        Open(mines, NearestHidden(mines, isMine: false));
        // The mine is chosen only now, since the first opening has moved the planets and changed
        // which tiles are hidden.
        Open(mines, NearestHidden(mines, isMine: true));
        Assert.Equal((true, 1), (mines.dead, Persistence.kaboomDeaths));
        RunUntil(static () => Controller.currentState == States.Fail2);
        GoOn(mines);
        Assert.False(Begin(stage: 0).dead);
    }

    [Fact]
    public void The_game_begins_even_if_a_slow_frame_skips_the_end_of_the_countdown()
    {
        // Stops shortly before the end of the countdown, while presses are still ignored. A single
        // frame of 1.5 seconds then jumps over the end.
        RunUntil(static () => scrConductor.instance.OrNull()?.songposition_minusi is > 4 and < 4.1);
        Assert.False(Controller.responsive);
        double usual = Host.FrameSeconds;
        Host.FrameSeconds = 1.5;
        Host.RunFrame();
        Host.FrameSeconds = usual;
        Host.RunFrame();
        Assert.True(Controller.responsive);
    }

    /// <summary>
    /// xUnit calls this after each test, even a failed one, so the static switches don't leak into
    /// the next.
    /// </summary>
    public override void Dispose()
    {
        ZephraneManager.instance.installed = false;
        QelC.debug = false;
        base.Dispose();
    }

    /// <summary>Counts the numbers, and asserts that each is in the middle of its tile and can't belong to another.</summary>
    private static int CountsInTheirTiles()
    {
        List<scrLetterPress> counts = World.FindAll<scrLetterPress>();
        Assert.All(counts, static count =>
            Assert.True(Vector3.Distance(count.letterText.Transform.Position, count.Transform.Parent!.Position) < 0.1f));
        return counts.Count;
    }

    private scnMinesweeper Begin(int stage)
    {
        // The pattern doesn't match null, so this also waits while a new scene has no controller
        // yet.
        RunUntil(static () => scrController.instance is { responsive: true, currentState: States.PlayerControl });
        Assert.Equal(stage, scnMinesweeper.stage);
        return World.Find<scnMinesweeper>()!;
    }

    /// <summary>
    /// Continues to the next scene, which is a minefield as well. The zoom of this board must not change before it is covered.
    /// </summary>
    private void GoOn(scnMinesweeper mines)
    {
        float zoom = Controller.camy.zoomSize;
        Tap();
        Assert.Equal(zoom, Controller.camy.zoomSize);
        // Waits for the old board to disappear, or else the next Begin could find it again.
        RunUntil(() => !mines.Exists() && scrController.instance.Exists());
    }

    /// <summary>
    /// Measures the distance in steps along rows and columns, which is how Open walks. At least one
    /// matching tile must be left, since MinBy throws on an empty sequence of integers.
    /// </summary>
    private static int NearestHidden(scnMinesweeper mines, bool isMine)
    {
        MineField field = mines.field;
        (int x, int y) = field.Pos(mines.selectedFloor);
        return Enumerable.Range(0, field.hasBomb.Length)
            .Where(tile => tile != mines.selectedFloor && field.tileValue[tile] == 0 && field.hasBomb[tile] == isMine)
            .MinBy(tile => Math.Abs(field.Pos(tile).X - x) + Math.Abs(field.Pos(tile).Y - y));
    }

    /// <summary>
    /// Walks along the row first, then along the column: from (2, 1) to (4, 2) it goes right twice
    /// and up once. Each press waits until the circling planet is above the next tile, within 0.15
    /// units.
    /// </summary>
    private void Open(scnMinesweeper mines, int tile)
    {
        (int x, int y) = mines.field.Pos(tile);
        while (mines.selectedFloor != tile)
        {
            (int atX, int atY) = mines.field.Pos(mines.selectedFloor);
            Vector3 way = atX != x ? new Vector3(Math.Sign(x - atX), 0, 0) : new Vector3(0, Math.Sign(y - atY), 0);
            scrPlanet pivot = Controller.chosenPlanet;
            RunUntil(() => Vector3.Distance(pivot.other.Transform.Position - pivot.Transform.Position, way) < 0.15f);
            Tap();
            // The planets swap roles on a successful step, so the same pivot would mean that the
            // press missed.
            Assert.NotSame(pivot, Controller.chosenPlanet);
        }
        // No press is needed to open the tile. A win or a mine also ends the wait.
        RunUntil(() => mines.field.tileValue[tile] != 0 || mines.won || mines.dead);
    }
}
