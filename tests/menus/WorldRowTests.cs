using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The road of the worlds, as it opens to who plays them one after the other.</summary>
public class WorldRowTests : MapTest
{
    private void ComeFrom(string world, int completeWorlds, bool withTrials = false)
    {
        for (int i = 0; i < completeWorlds; i++) Persistence.CompleteWorld(i, withTrials);
        GCS.worldEntrance = world;
        Enter(GCNS.sceneLevelSelect);
    }

    [Theory]
    [InlineData("5", 4, 1, false, 28, false)]
    [InlineData("5", 5, 3, true, 39, false)]
    [InlineData("6", 6, 6, null, 39, true)]
    public void What_opens_is_shown_once_and_can_be_walked_to(
        string from, int complete, int stage, bool? isShown, int farthest, bool hasBonus)
    {
        // The sixth world opens the lower row, as far as this release has it.
        isShown ??= GCNS.allWorlds.Contains("7");
        ComeFrom(from, complete);
        Assert.Equal((stage, isShown), (Persistence.GetOverallProgressStage(), Map.playingCutscene));
        Wait(14);
        Assert.Equal((false, true), (Map.playingCutscene, Controller.responsive));
        Tap(KeyCode.Alpha6);
        Assert.Equal((farthest, -2), Place);
        Assert.Equal(hasBonus, scrPortal.portals["B"].Object.IsActive);
        ComeFrom(from, complete);
        Assert.False(Map.playingCutscene);
    }

    [Fact]
    public void The_bonus_world_follows_the_sixth_and_speaks_for_itself()
    {
        ComeFrom("6", 6);
        Wait(14);
        Map.JumpHorizontal(1);
        Wait(1);
        Assert.Equal((44, -2), Place);
        Assert.Equal(QelString.Get("worldB.description"), World.Find<scrFlavourText>()!.text.Content);
    }

    [Fact]
    public void The_bridge_of_gems_is_walked_over_like_any_road()
    {
        ComeFrom("5", 5);
        Wait(14);
        Walk("rrrrrrrrrrr");
        Assert.Equal((39, -2), Place);
    }
}
