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
        World.Construct(() => made = InterfaceTemplate.Make());
        ui = made;
        Frames(1);
    }

    private float Width => ui.transitionPanel.Transform.LocalScale.X;

    private void Wipe(string name, WipeDirection direction = WipeDirection.StartsFromLeft) =>
        ui.WipeToBlack(direction, () => calls.Add(name), () => calls.Add("cancel " + name));

    [Fact]
    public void A_second_wipe_is_refused_and_the_first_goes_on()
    {
        Wipe("first");
        Wipe("second", WipeDirection.StartsFromRight);
        Assert.Equal(["cancel second"], calls);
        Assert.Equal(WipeDirection.StartsFromLeft, scrUIController.wipeDirection);
        ui.WipeFromBlack();
        Frames(2, 0.1);
        Assert.InRange(Width, 0.01f, 0.99f);
        Frames(4, 0.1);
        Assert.Equal(["cancel second", "first"], calls);
        Assert.Equal(1, Width);
    }

    [Fact]
    public void The_band_leaves_on_the_other_side_also_in_a_pause()
    {
        Time.Scale = 0;
        ui.WipeToBlack(WipeDirection.StartsFromRight, ui.WipeFromBlack);
        Assert.Equal(1, ui.transitionPanel.RectTransform.Pivot.X);
        Frames(5, 0.1);
        Assert.Equal(0, ui.transitionPanel.RectTransform.Pivot.X);
        Assert.False(ui.isWipingToBlack);
        Frames(5, 0.1);
        Assert.False(ui.transitionPanel.Object.IsActive);
    }

    [Fact]
    public void A_wipe_takes_over_from_one_that_uncovers_and_is_faster_in_speed_trials()
    {
        GCS.speedTrialMode = true;
        GCS.currentSpeedTrial = 1.5f;
        ui.WipeFromBlack();
        Frames(2, 0.1);
        Wipe("out");
        Assert.Equal(0, Width);
        Frames(2, 0.1);
        Assert.Empty(calls);
        Frames(1, 0.1);
        Assert.Equal("out", calls[0]);
        Frames(5, 0.1);
        Assert.True(ui.transitionPanel.Object.IsActive);
        GCS.speedTrialMode = false;
        GCS.currentSpeedTrial = 1;
    }

    [Fact]
    public void Without_an_action_the_wipe_leads_to_the_scene_that_was_asked_for()
    {
        Scenes.Register(GCNS.sceneLoading, LoadingScene.Build);
        Scenes.Register("next", () => calls.Add("built"));
        GCS.sceneToLoad = "next";
        ui.WipeToBlack(WipeDirection.StartsFromLeft);
        Frames(8, 0.1);
        Assert.Equal("next", Scenes.Active.Name);
        Assert.Equal(["built"], calls);
    }

    /// <summary>Drawings that were never painted are painted meanwhile, and whoever waits long sees two planets.</summary>
    [Fact]
    public void The_way_into_a_hub_waits_for_its_drawings()
    {
        string? before = PaintedDrawings.Folder;
        DirectoryInfo folder = Directory.CreateTempSubdirectory();
        PaintedDrawings.Folder = folder.FullName;
        try
        {
            Scenes.Register(GCNS.sceneLoading, LoadingScene.Build);
            Scenes.Register(GCNS.scenePemmelMenu3, () => calls.Add("built"));
            GCS.sceneToLoad = GCNS.scenePemmelMenu3;
            Scenes.Load(GCNS.sceneLoading);
            Frames(1);
            // In one frame: on a busy machine the painting might be done before the next.
            Frames(1, 1.5);
            scrLoader loader = World.Find<scrLoader>()!;
            Assert.Equal((true, true), (loader.objectsShown, loader.planets.Exists()));
            Assert.True(SpinWait.SpinUntil(() => loader.load.IsCompleted, TimeSpan.FromMinutes(1)));
            Assert.Contains(Directory.GetFiles(PaintedDrawings.Folder), static file => file.Contains("nightstand"));
            Frames(15, 0.1);
            Assert.Equal(["built"], calls);
        }
        finally
        {
            PaintedDrawings.Folder = before;
            folder.Delete(recursive: true);
        }
    }

    [Theory]
    [InlineData(DifficultyUIMode.ShowNormalAndStrict, Difficulty.Normal, false, Difficulty.Strict)]
    [InlineData(DifficultyUIMode.ShowLenientAndNormal, Difficulty.Normal, true, Difficulty.Lenient)]
    [InlineData(DifficultyUIMode.ShowAll, Difficulty.Strict, true, Difficulty.Lenient)]
    [InlineData(DifficultyUIMode.ShowAll, Difficulty.Normal, false, Difficulty.Lenient)]
    public void The_difficulty_goes_round_within_what_is_offered(
        DifficultyUIMode mode, Difficulty from, bool right, Difficulty to)
    {
        ui.ShowDifficultyContainer(mode);
        ui.UpdateDifficultyUI(from);
        ui.DifficultyArrowPressed(right);
        Assert.Equal(to, GCS.difficulty);
        Assert.Equal(to, Persistence.GetDefaultDifficulty());
    }

    [Theory]
    [InlineData(DifficultyUIMode.DontShow, Difficulty.Strict, Difficulty.Normal)]
    [InlineData(DifficultyUIMode.ShowNormalAndStrict, Difficulty.Lenient, Difficulty.Strict)]
    [InlineData(DifficultyUIMode.ShowLenientAndNormal, Difficulty.Strict, Difficulty.Normal)]
    public void A_saved_difficulty_is_fitted_to_the_level(DifficultyUIMode mode, Difficulty saved, Difficulty shown)
    {
        GCS.difficulty = saved;
        ui.ShowDifficultyContainer(mode);
        Assert.Equal(shown, GCS.difficulty);
        Assert.Equal(mode != DifficultyUIMode.DontShow, ui.difficultyContainer.Object.IsActive);
    }
}
