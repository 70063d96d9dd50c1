/*
 * Checks single screens of the phone menu by setting saved progress, opening the menu and touching
 * it through the helpers of PhoneTest. After a gesture the tests look up the live component and
 * compare its state with the saved values. Progress that a screen must already show is written to
 * Persistence before Open. The portal test opens the menu first and then builds maps of its own,
 * once before and once after a world is unlocked.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Individual screens of the phone menu.</summary>
public class PhoneScreenTests : PhoneTest
{
    [Fact]
    public void A_dragged_planet_takes_the_colour_of_each_cloud_and_the_twentieth_change_is_a_rainbow()
    {
        Persistence.CompleteWorld(0);
        Persistence.CompleteWorld(1);
        Open();
        Swipe(200, 0);
        var swapper = World.Find<PlanetColorSwapper>()!;
        Assert.Equal(4, swapper.colorClouds.Length);
        scrPlanet red = swapper.colorsRedPlanet.Get<scrPlanet>()!;
        // The clouds stand in the same order as availableColors, so the index of a colour is also
        // the index of its cloud. A colour that isn't in the list gives -1 and fails here.
        Transform CloudOf(PlanetColor color) => swapper.colorClouds[swapper.availableColors.IndexOf(color)];

        // The button stays down from here until LetGo, so the drags below all move the same held
        // planet.
        Hold(PixelOf(red));
        Drag(PixelOf(CloudOf(PlanetColor.DefaultRed)));
        Assert.Equal(0, swapper.paintCombo);
        // Odd paints are orange and even ones light blue, so no cloud is visited twice in a row.
        // Paint 19 is orange, which makes the light blue cloud after the loop the twentieth
        // change.
        for (int paint = 1; paint < 20; paint++)
        {
            PlanetColor color = paint % 2 == 1 ? PlanetColor.Orange : PlanetColor.LightBlue;
            Drag(PixelOf(CloudOf(color)));
            Assert.Equal((paint, color), (swapper.paintCombo, red.planetRenderer.currentPlanetColor));
        }
        Drag(PixelOf(CloudOf(PlanetColor.LightBlue)));
        // A planet that was released during a pause must not still be held afterwards.
        Controller.TogglePauseGame();
        LetGo();
        Controller.TogglePauseGame();
        Frames(60);
        Assert.Equal(PlanetRenderer.rainbowColor, Persistence.GetPlayerColor(true));
        // The released planet must be back at distance 1 from the origin of its parent, and not
        // where the pointer left it.
        Assert.Equal(1, red.Transform.LocalPosition.xy().Length(), 0.1f);
    }

    [Fact]
    public void Planets_with_special_colours_cause_no_errors_and_have_no_ring_on_the_colour_screen()
    {
        Persistence.SetPlayerColor(PlanetRenderer.goldColor, red: true);
        Persistence.SetPlayerColor(PlanetRenderer.overseerColor, red: false);
        // Counted before the menu opens, so that only errors from building and showing the screens
        // make a difference.
        int errors = Log.ErrorCount;
        Open();
        Swipe(200, 0);
        Assert.Equal(errors, Log.ErrorCount);
        Assert.False(World.Find<PlanetColorSwapper>()!.colorsRedPlanet.Get<PlanetRenderer>()!.ring.Object.IsActive);
    }

    [Fact]
    public void The_results_of_a_world_fit_into_one_line()
    {
        Persistence.CompleteWorld(0);
        Open();
        Swipe(0, 200);
        Text results = ScreenInspector.FindTexts().Find(static found => found.Text.Plain.Contains('%')).Text;
        Assert.Equal(1, results.LineCount);
    }

    /// <summary>
    /// inDays: the earliest day of the next question, from today; -1 if the player was never asked. Without a review page, the
    /// player isn't asked.
    /// </summary>
    [Theory]
    [InlineData(-1, "page", false, true)]
    [InlineData(0, "page", false, true)]
    [InlineData(1, "page", false, false)]
    [InlineData(0, "page", true, false)]
    [InlineData(0, "", false, false)]
    public void The_player_is_asked_for_a_review_at_most_once_a_week_until_the_game_is_rated(int inDays, string page, bool isRated, bool isAsked)
    {
        Persistence.CompleteWorld(0);
        // Whole days since a fixed start day. The saved prompt day uses the same count, so the two
        // can be compared and added to.
        int today = (DateTime.Now - new DateTime(2020, 1, 1)).Days;
        // For -1 nothing is written, which leaves the save as it is for a player who was never
        // asked.
        if (inDays >= 0) Persistence.SetNextRatingPromptDay(today + inDays);
        Persistence.ratedGame = isRated;
        Open();
        var prompt = World.Find<MobileMenuReviewPrompt>()!;
        prompt.reviewPage = page;
        Assert.Equal(isAsked, prompt.TryRunReviewPrompt());
        Assert.Equal(!isAsked, Menu.responsive);
        if (!isAsked) return;
        // The next date is already moved by a week when the prompt appears, before a button is
        // clicked.
        Assert.Equal(today + 7, Persistence.GetNextRatingPromptDay());
        prompt.buttonCancel.Click();
        // The tuple is evaluated from left to right: the menu must respond again after the click,
        // and only then is a second prompt tried, which the new date prevents.
        Assert.Equal((true, false), (Menu.responsive, prompt.TryRunReviewPrompt()));
    }

    [Fact]
    public void The_portal_to_the_story_can_only_be_entered_if_it_is_directly_above_the_title()
    {
        const string map = """
            {"rootGroup": "title", "groups": [
                {"name": "title", "upGroup": "between", "screens": [{"type": "title"}]},
                {"name": "between", "upGroup": "way", "screens": [{"type": "blank", "visibleIf": ["condition:XF"]}]},
                {"name": "way", "screens": [{"type": "dlcPortal"}]}]}
            """;
        Open();
        bool IsOpen()
        {
            // A new map for each call, so that the condition is evaluated against the current
            // save.
            var read = new MobileMenuMap();
            read.Decode((Dictionary<string, object?>)Json.Parse(map)!);
            read.EvaluateAllConditions();
            read.Build(instantiate: true);
            Frames(2);
            return !read.groupLUT["way"].inaccessible;
        }
        Assert.True(IsOpen());
        // With XF unlocked, the blank screen of "between" becomes visible and separates the title
        // from the portal.
        Persistence.unlockedXF = true;
        Assert.False(IsOpen());
    }
}
