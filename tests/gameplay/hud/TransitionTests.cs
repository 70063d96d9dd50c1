/*
 * Checks the interface's black wipes, the scene changes behind them and the difficulty selector,
 * on an interface made from the template without a level. Wipes report through two callbacks, one
 * for completion and one for cancellation, which the tests collect in the calls list, so its order
 * shows what happened when. Time advances by explicit frame lengths, mostly 0.1 seconds, so a
 * count of frames stands for a duration. Requests such as the next scene, the speed trial and the
 * difficulty travel through static GCS fields.
 */
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

public class TransitionTests : EngineTest
{
    private readonly scrUIController ui;
    private readonly List<string> calls = [];

    public TransitionTests()
    {
        scrUIController made = null!;
        // The interface is made inside World.Construct. A lambda cannot assign a readonly field,
        // so the result passes through a local variable.
        World.Construct(() => made = InterfaceTemplate.Make());
        ui = made;
        Frames(1);
    }

    /// <summary>
    /// The band's share of its full width: 0 is fully open and 1 is fully black.
    /// </summary>
    private float Width => ui.transitionPanel.Transform.LocalScale.X;

    private void Wipe(string name, WipeDirection direction = WipeDirection.StartsFromLeft) =>
        ui.WipeToBlack(direction, () => calls.Add(name), () => calls.Add("cancel " + name));

    [Fact]
    public void A_second_wipe_to_black_is_cancelled_and_the_first_one_continues()
    {
        Wipe("first");
        Wipe("second", WipeDirection.StartsFromRight);
        Assert.Equal(["cancel second"], calls);
        Assert.Equal(WipeDirection.StartsFromLeft, scrUIController.wipeDirection);
        // This call comes while the first wipe to black is running and must not turn it round. The
        // band is partly wide after 0.2 seconds, and full after 0.6.
        ui.WipeFromBlack();
        Frames(2, 0.1);
        Assert.InRange(Width, 0.01f, 0.99f);
        Frames(4, 0.1);
        Assert.Equal(["cancel second", "first"], calls);
        Assert.Equal(1, Width);
    }

    [Fact]
    public void The_black_band_leaves_on_the_other_side_even_while_the_game_is_paused()
    {
        // With a time scale of 0, scaled time stands still, so the wipe has to advance by unscaled
        // time.
        Time.Scale = 0;
        ui.WipeToBlack(WipeDirection.StartsFromRight, ui.WipeFromBlack);
        Assert.Equal(1, ui.transitionPanel.RectTransform.Pivot.X);
        Frames(5, 0.1);
        // The finished wipe to black has started the wipe from black through its action. The pivot
        // moves from the right edge to the left, so the band shrinks away from the side where it
        // entered.
        Assert.Equal(0, ui.transitionPanel.RectTransform.Pivot.X);
        Assert.False(ui.isWipingToBlack);
        Frames(5, 0.1);
        Assert.False(ui.transitionPanel.Object.IsActive);
    }

    [Fact]
    public void A_wipe_to_black_interrupts_one_from_black_and_is_faster_in_speed_trials()
    {
        GCS.speedTrialMode = true;
        GCS.currentSpeedTrial = 1.5f;
        ui.WipeFromBlack();
        Frames(2, 0.1);
        Wipe("out");
        // The new wipe starts from zero width at once, before any frame, instead of going on from
        // where the interrupted one stood.
        Assert.Equal(0, Width);
        Frames(2, 0.1);
        // At a trial speed of 1.5 the wipe ends between 0.2 and 0.3 seconds.
        Assert.Empty(calls);
        Frames(1, 0.1);
        Assert.Equal("out", calls[0]);
        Frames(5, 0.1);
        // The interrupted wipe from black would have switched the panel off at its end. Half a
        // second later the panel must still be there, or the screen would no longer be black.
        Assert.True(ui.transitionPanel.Object.IsActive);
        // Static fields outlive this test instance, so they are put back for the tests that
        // follow.
        GCS.speedTrialMode = false;
        GCS.currentSpeedTrial = 1;
    }

    [Fact]
    public void Without_an_action_a_wipe_loads_the_requested_scene()
    {
        // Both scenes must be registered, because the wipe goes to the loading scene first, and
        // that one then enters GCS.sceneToLoad.
        Scenes.Register(GCNS.sceneLoading, LoadingScene.Build);
        Scenes.Register("next", () => calls.Add("built"));
        GCS.sceneToLoad = "next";
        ui.WipeToBlack(WipeDirection.StartsFromLeft);
        Frames(8, 0.1);
        Assert.Equal("next", Scenes.Active.Name);
        // A single entry also proves that the scene was not built twice.
        Assert.Equal(["built"], calls);
    }

    /// <summary>Missing drawings are painted in the loading scene, which shows two planets after a second.</summary>
    [Fact]
    public void Entering_a_hub_waits_until_its_drawings_are_painted()
    {
        string? before = DrawingCache.Folder;
        DirectoryInfo folder = Directory.CreateTempSubdirectory();
        // An empty folder means that no drawing is cached, so the loader has to paint.
        DrawingCache.Folder = folder.FullName;
        try
        {
            Scenes.Register(GCNS.sceneLoading, LoadingScene.Build);
            Scenes.Register(GCNS.scenePemmelMenu3, () => calls.Add("built"));
            GCS.sceneToLoad = GCNS.scenePemmelMenu3;
            Scenes.Load(GCNS.sceneLoading);
            Frames(1);
            // Use a single frame: on a busy machine, the painting might be finished before the next one.
            Frames(1, 1.5);
            scrLoader loader = World.Find<scrLoader>()!;
            Assert.Equal((true, true), (loader.objectsShown, loader.planets.Exists()));
            // No frames run during this wait, so the loader cannot leave its scene before the
            // painting is checked.
            Assert.True(SpinWait.SpinUntil(() => loader.load.IsCompleted, TimeSpan.FromMinutes(1)));
            Assert.Contains(Directory.GetFiles(DrawingCache.Folder), static file => file.Contains("nightstand"));
            Frames(15, 0.1);
            Assert.Equal(["built"], calls);
        }
        finally
        {
            DrawingCache.Folder = before;
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// The order is Lenient, Normal, Strict. With all three offered, right from Strict wraps to
    /// Lenient. With Normal and Strict, left from Normal skips Lenient and wraps to Strict.
    /// </summary>
    [Theory]
    [InlineData(DifficultyUIMode.ShowNormalAndStrict, Difficulty.Normal, false, Difficulty.Strict)]
    [InlineData(DifficultyUIMode.ShowLenientAndNormal, Difficulty.Normal, true, Difficulty.Lenient)]
    [InlineData(DifficultyUIMode.ShowAll, Difficulty.Strict, true, Difficulty.Lenient)]
    [InlineData(DifficultyUIMode.ShowAll, Difficulty.Normal, false, Difficulty.Lenient)]
    public void The_difficulty_selector_wraps_around_within_the_offered_difficulties(
        DifficultyUIMode mode, Difficulty from, bool right, Difficulty to)
    {
        ui.ShowDifficultyContainer(mode);
        ui.UpdateDifficultyUI(from);
        ui.DifficultyArrowPressed(right);
        Assert.Equal(to, GCS.difficulty);
        Assert.Equal(to, Persistence.GetDefaultDifficulty());
    }

    /// <summary>
    /// The replacement is not always the nearest difficulty: Lenient becomes Strict, not Normal,
    /// where Normal and Strict are offered. A hidden selector resets to Normal.
    /// </summary>
    [Theory]
    [InlineData(DifficultyUIMode.DontShow, Difficulty.Strict, Difficulty.Normal)]
    [InlineData(DifficultyUIMode.ShowNormalAndStrict, Difficulty.Lenient, Difficulty.Strict)]
    [InlineData(DifficultyUIMode.ShowLenientAndNormal, Difficulty.Strict, Difficulty.Normal)]
    public void A_saved_difficulty_that_the_level_does_not_offer_is_replaced(DifficultyUIMode mode, Difficulty saved, Difficulty shown)
    {
        GCS.difficulty = saved;
        ui.ShowDifficultyContainer(mode);
        Assert.Equal(shown, GCS.difficulty);
        Assert.Equal(mode != DifficultyUIMode.DontShow, ui.difficultyContainer.Object.IsActive);
    }
}
