/*
 * Checks which worlds the level select opens, shows and lets the player reach for a given saved
 * progress. ComeFrom stores the completed worlds and the entrance world and then enters the scene,
 * so the progress is in place when the map starts. Tests that expect a cutscene wait for it to end
 * before they send input; others mark it as played beforehand. Positions are then compared as tile
 * coordinates through Place.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The two rows of worlds, as they open up to players who complete one world after the other.</summary>
public class WorldRowTests : MapTest
{
    /// <summary>
    /// Completes the worlds with indexes 0 to completeWorlds - 1, so 5 stands for indexes 0 to 4.
    /// Saved progress isn't reset here, which lets a test call this twice to imitate a second
    /// visit.
    /// </summary>
    private void ComeFrom(string world, int completeWorlds, bool withTrials = false)
    {
        for (int i = 0; i < completeWorlds; i++) Persistence.CompleteWorld(i, withTrials);
        GCS.worldEntrance = world;
        Enter(GCNS.sceneLevelSelect);
    }

    [Theory]
    [InlineData("5", 4, 1, false, 28, -2, false)]
    [InlineData("5", 5, 3, true, 39, -2, false)]
    [InlineData("6", 6, 6, true, 39, -12, true)]
    public void New_worlds_open_and_are_shown_once_after_five_or_six_are_complete_but_not_after_four(
        string from, int complete, int stage, bool isShown, int x, int y, bool hasBonus)
    {
        ComeFrom(from, complete);
        Assert.Equal((stage, isShown), (Persistence.GetOverallProgressStage(), Map.playingCutscene));
        Wait(14);
        Assert.Equal((false, true), (Map.playingCutscene, Controller.responsive));
        // After four worlds the key leaves the player at the fifth world, (28, -2). After five it
        // leads to the sixth, (39, -2). In the last case the player already stands at the sixth,
        // so the key leads to the world below, (39, -12).
        Tap(KeyCode.Alpha6);
        Assert.Equal((x, y), Place);
        Assert.Equal(hasBonus, scrPortal.portals["B"].Object.IsActive);
        // The progress is the same as before, so a cutscene that depended on progress alone would
        // play again here.
        ComeFrom(from, complete);
        Assert.False(Map.playingCutscene);
    }

    [Theory]
    [InlineData(4, "6")]
    [InlineData(5, "")]
    public void Only_the_gate_of_the_sixth_world_has_a_padlock_until_its_bridge_appears(int complete, string locked)
    {
        ComeFrom("5", complete);
        Wait(14);
        List<Transform> padlocks = World.FindAll<Transform>().FindAll(static each => each.Object.Name == "Padlock");
        // Joining the keys of all portals with a padlock also catches a padlock at a wrong gate.
        // No padlock at all gives the empty string.
        Assert.Equal(locked, string.Join(" ", scrPortal.portals.Where(HasPadlock).Select(static portal => portal.Key)));

        // Padlocks are found by object name in the whole scene, so closeness decides which gate
        // one belongs to. Portals without a gate count as unlocked.
        bool HasPadlock(KeyValuePair<string, scrPortal> portal) => portal.Value.portalEntrance.OrNull() is { } gate
            && padlocks.Exists(padlock => Vector3.Distance(padlock.Position, gate.Transform.Position) < 0.5f);
    }

    [Fact]
    public void The_sign_at_the_closed_path_down_is_fully_visible_from_the_tile_above_it()
    {
        // Without this, five completed worlds would start the cutscene, and the walk would begin
        // while the controls are blocked.
        Persistence.playedFirst5WorldsCutscene = true;
        ComeFrom("1", 5);
        Walk("rrrr");
        Wait(2);
        Text name = World.FindAll<Text>().Find(static text => text.Content == QelString.Get("levelSelect.lowerWorlds"))!;
        Text lastLine = name.Transform.Parent!.Object.GetAllInChildren<Text>()[^1];
        Assert.Equal(IslandWorld.DescribeRequirement("6"), lastLine.Content);
        RectTransform area = lastLine.RectTransform;
        // The lower edge of the text itself: its preferred height measured down from the top of
        // its area, which may have a different height.
        Vector3 bottom = area.ToWorld(new Vector3(0, area.Max.Y - lastLine.PreferredSize.Y, 0));
        Assert.InRange(Map.camy.camobj.WorldToScreen(bottom).Y, 0, Window.Height);
    }

    [Fact]
    public void The_bonus_world_is_after_the_sixth_and_has_a_description()
    {
        ComeFrom("6", 6);
        Wait(14);
        Map.JumpHorizontal(1);
        Wait(1);
        Assert.Equal((44, -2), Place);
        Assert.Equal(QelString.Get("worldB.description"), World.Find<scrFlavourText>()!.text.Content);
    }

    [Fact]
    public void The_planets_can_walk_over_the_bridge_of_gems()
    {
        ComeFrom("5", 5);
        Wait(14);
        // Eleven steps lead from the fifth world to the sixth: 28 + 11 = 39.
        Walk("rrrrrrrrrrr");
        Assert.Equal((39, -2), Place);
    }

    [Fact]
    public void Winning_the_sixth_world_shows_the_lower_row_and_opens_the_path_down()
    {
        for (int i = 0; i < 5; i++) Persistence.CompleteWorld(i);
        // Marks the earlier cutscene as seen, so the one expected below comes from winning the
        // sixth world.
        Persistence.playedFirst5WorldsCutscene = true;
        Load("6-X", isAuto: true);
        Start();
        PlayToEnd();
        Wait(2);
        Tap();
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        Assert.Equal((true, false), (Map.playingCutscene, Controller.responsive));
        Wait(14);
        Assert.Equal((false, true), (Map.playingCutscene, Controller.responsive));
        Tap(KeyCode.Alpha1);
        Wait(1);
        // Four right, ten down and four left lead from (5, -2) to (5, -12), straight below the
        // first world.
        Walk("rrrrddddddddddllll");
        Assert.Equal(((5, -12), PositionState.DLC, "7"), (Place, Map.camy.positionState, Map.lastVisitedWorld));
        Assert.Equal(QelString.Get("world7.description"), World.Find<scrFlavourText>()!.text.Content);
    }

    [Fact]
    public void Leaving_a_world_of_the_lower_row_returns_to_its_portal()
    {
        Persistence.playedWorld6Cutscene = true;
        ComeFrom("8", 7);
        // The camera rests three units above the portal tile, at y = -9 instead of -12.
        Assert.Equal(((13, -12), PositionState.DLC, 13, -9), (Place, Map.camy.positionState,
            MathF.Round(Map.camy.Transform.Position.X), MathF.Round(Map.camy.Transform.Position.Y)));
    }

    /// <summary>
    /// The number key of the current world leads to the world above or below it, like up and down on a game pad.
    /// </summary>
    [Theory]
    [InlineData("33", 18, -12)]
    [InlineData("332", 13, -12)]
    [InlineData("333", 18, -2)]
    [InlineData("11", 39, -12, PadButton.Left)]
    [InlineData("11", 13, -2, PadButton.Right, PadButton.Down)]
    [InlineData("6", 5, -12, PadButton.Right)]
    public void Number_keys_and_game_pads_reach_the_worlds_of_both_rows(string digits, int x, int y, params PadButton[] pad)
    {
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        ComeFrom("6", 6);
        Wait(14);
        // With "333" the first 3 leads to (18, -2), the second down to (18, -12) and the third up
        // again. With "332" the 2 stays in the lower row and leads to (13, -12).
        foreach (char digit in digits)
        {
            Tap(KeyCode.Alpha0 + (digit - '0'));
            Wait(1);
        }
        // The row wraps around: left from (5, -12) leads to (39, -12), and right from there leads
        // back.
        foreach (PadButton direction in pad) Steer(direction);
        Assert.Equal((x, y), Place);
    }
}
