/*
 * Checks moving through the browser: walking from its initial menu, opening folders, riding round
 * a long list, and what the selected level shows and plays. Tests send keys or wheel turns, or
 * select a tile directly, then run frames and look at levelToSelect, the planet, the camera or the
 * preview player. Between the last and the first level of a long list is a gem where no level is
 * selected, so passing the end takes two key presses. Some tests change Host.FrameSeconds to see
 * whether the result depends on the frame rate.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public sealed class BrowserWalkTests : BrowserTest
{
    [Fact]
    public void Three_steps_lead_to_the_featured_levels_and_one_step_back_to_the_map()
    {
        Open(ownLevels: false);
        Step(Vector3.UnitY);
        Step(Vector3.UnitY);
        Step(-Vector3.UnitX);
        Settle();
        Assert.Equal("Folder:Rudozerovi 9 Folder:Duzuz 2 1", Shown);

        Open(ownLevels: false);
        Step(-Vector3.UnitY);
        RunUntil(static () => scnLevelSelect.instance.Exists());
        // Back on the map, no list of custom level paths may remain from the browser.
        Assert.Null(GCS.customLevelPaths);
    }

    /// <summary>Presses when the other planet is over the tile in this direction.</summary>
    private void Step(Vector3 way)
    {
        // The direction is a unit vector, and the planet must be within 0.15 units of it. The wait
        // runs frames until the circling planet gets there.
        RunUntil(() => Vector3.Distance(
            Controller.chosenPlanet.other.Transform.Position - Controller.chosenPlanet.Transform.Position, way) < 0.15f);
        Tap();
    }

    [Fact]
    public void Opening_a_folder_lists_its_levels_and_closing_it_selects_the_folder_again()
    {
        // Set before the scene loads, so that the browser already starts in this mode.
        scnCLS.featuredLevelsMode = true;
        Open(ownLevels: false);
        Browser.EnterFeaturedLevels();
        Settle();
        Browser.SelectLevel(Browser.loadedLevelTiles["Folder:Duzuz"], snap: true);
        Frames(60);
        Assert.Equal("2 levels", Browser.sign.worldName.Content);

        // Opening and closing a folder must clear the search.
        Browser.SearchLevels("duzuz", alsoSelect: true);
        Browser.EnterLevel();
        Frames(60);
        // The search text would match neither level in the folder reliably, so a full list of both
        // shows that it was cleared. The first level is selected.
        Assert.Equal(("3 4", "3"), (Shown, Browser.levelToSelect));
        Browser.SearchLevels(Browser.loadedLevels["4"].title, alsoSelect: true);
        // Moving up from the one level found leads out of the folder.
        Tap(KeyCode.UpArrow);
        Frames(60);
        Assert.Equal(("Folder:Rudozerovi 9 Folder:Duzuz 2 1", "Folder:Duzuz"), (Shown, Browser.levelToSelect));

        Browser.SelectLevel(Browser.loadedLevelTiles["2"], snap: true);
        Frames(60);
        Assert.Equal(["GoodStart", "MakersFavourite"], Browser.badgeContainer.activeBadges);
        Assert.Equal("A good one to begin with", Browser.badgeText.Content);
    }

    [Fact]
    public void In_an_empty_list_players_can_import_levels_or_go_back_but_not_pause()
    {
        Open();
        Assert.True(Browser.emptyListImportButton.IsFocused);
        Tap(KeyCode.RightArrow);
        // Focus has moved to the second button, the one for going back.
        Assert.False(Browser.emptyListImportButton.IsFocused);
        // A click beside both buttons returns the focus to the first one.
        Host.MovePointer(Vector2.One);
        Tap(KeyCode.Mouse0);
        Host.RunFrame();
        Assert.True(Browser.emptyListImportButton.IsFocused);
        Tap(KeyCode.RightArrow);
        // Loading the scene again creates another browser instance. Keeping the old one lets the
        // wait below tell them apart.
        scnCLS before = Browser;
        Tap(KeyCode.Return);
        RunUntil(() => Browser != before && Browser.Exists() && Browser.showingInitialMenu);

        Browser.WorkshopLevelsPortal();
        Settle();
        before = Browser;
        Tap(KeyCode.Escape);
        Assert.False(Controller.paused);
        RunUntil(() => Browser != before && Browser.Exists());
    }

    [Fact]
    public void Moving_past_one_end_of_a_long_list_leads_to_the_other()
    {
        for (char key = 'a'; key <= 'l'; key++) AddLevel(key.ToString());
        Open();
        Browser.SelectLevel(Browser.loadedLevelTiles["a"], snap: true);
        // From the first level this leads to the gem, and the next UpArrow from there to "l".
        Tap(KeyCode.UpArrow);
        // Simulate a slow machine.
        Host.FrameSeconds = 0.35;
        // Five frames of 0.35 seconds make 1.75 seconds. The ride must end properly even in such
        // large steps.
        Frames(5);
        Host.FrameSeconds = 1 / 60.0;
        Tap(KeyCode.UpArrow);
        Assert.Equal("l", Browser.levelToSelect);
        Tap(KeyCode.DownArrow);
        Frames(90);
        // On the gem at the end of the list, no level is selected.
        Tap(KeyCode.Delete);
        // With nothing selected, the Delete key must not open its question either.
        Assert.Equal((null, false), (Browser.levelToSelect, Popup.IsAnyHandlingKeys));
        Tap(KeyCode.DownArrow);
        Assert.Equal("a", Browser.levelToSelect);
    }

    /// <summary>Touchpads report part of a notch in each frame, high-resolution wheels an eighth now and then.</summary>
    [Theory]
    [InlineData(1, 3, 1, 3, 3)]
    [InlineData(0.7f, 10, 1, 1, 2)]
    [InlineData(0.125f, 16, 3, 2, 2)]
    public void A_notch_of_the_wheel_moves_by_one_level_and_a_short_swipe_by_one_or_two(float notches, int count, int frames, int least, int most)
    {
        // Twelve levels leave enough room below "a" for each of the cases. Ten frames of 0.7 are
        // seven notches in a row, yet count as a swipe of one or two levels. Sixteen eighths are
        // two notches and must move by exactly two.
        for (char key = 'a'; key <= 'l'; key++) AddLevel(key.ToString());
        Open();
        Browser.SelectLevel(Browser.loadedLevelTiles["a"], snap: true);
        for (int i = 0; i < count; i++)
        {
            Host.TurnWheel(-notches);
            Frames(frames);
        }
        // The letter's distance from "a" is the number of levels moved, for example 3 for "d".
        Assert.InRange(Browser.levelToSelect![0] - 'a', least, most);
    }

    [Fact]
    public void At_the_end_of_a_long_list_an_open_panel_takes_all_keys_until_it_is_closed()
    {
        for (char key = 'a'; key <= 'l'; key++) AddLevel(key.ToString());
        Open();
        Browser.SelectLevel(Browser.loadedLevelTiles["a"], snap: true);
        Tap(KeyCode.UpArrow);
        Frames(90);
        Vector3 place = Controller.chosenPlanet.Transform.Position;
        Tap(KeyCode.RightArrow);
        // While the panel is open, the space bar must not make the planet step away from the gem.
        for (int i = 0; i < 40; i++) Tap(KeyCode.Space);
        Tap(KeyCode.RightArrow);
        Assert.Equal(place, Controller.chosenPlanet.Transform.Position);
        Tap(KeyCode.UpArrow);
        Assert.Equal("l", Browser.levelToSelect);

        Tap(KeyCode.RightArrow);
        Frames(30);
        // Close, open and close the panel before the background has finished fading.
        for (int i = 0; i < 3; i++) Tap(KeyCode.RightArrow);
        Frames(30);
        Tap(KeyCode.UpArrow);
        Assert.Equal("k", Browser.levelToSelect);
    }

    [Fact]
    public void Sorting_during_the_ride_to_the_other_end_selects_the_level_at_the_planet()
    {
        for (char key = 'a'; key <= 'l'; key++) AddLevel(key.ToString());
        Open();
        Browser.SelectLevel(Browser.loadedLevelTiles["a"], snap: true);
        Tap(KeyCode.UpArrow);
        // Twenty frames are too few to finish the ride, so sorting interrupts it.
        Frames(20);
        Tap(KeyCode.O);
        Frames(90);
        Assert.Equal("a", Browser.levelToSelect);
        // The camera must have followed the planet and not gone on to the old destination.
        Assert.Equal(Controller.chosenPlanet.Transform.Position.Y, Browser.camera.Transform.Position.Y, 0.1f);
        Tap(KeyCode.DownArrow);
        Assert.Equal("b", Browser.levelToSelect);
    }

    /// <summary>Only the section that is played is loaded, and one second more; less if the song ends earlier.</summary>
    [Theory]
    [InlineData(2, 5)]
    [InlineData(48, 3.52)]
    public void A_section_of_the_selected_song_repeats_until_the_planet_moves_on(int start, double readSeconds)
    {
        AddLevel("a", $""", "songFilename": "song.ogg", "previewSongStart": {start}, "previewSongDuration": 4""");
        AddLevel("b");
        File.Copy(Content.PathOf("levels/1/sub1.ogg"), Path.Combine(Worlds, "a", "song.ogg"));
        Open();
        Browser.SelectLevel(Browser.loadedLevelTiles["a"], snap: true);
        PreviewSongPlayer preview = Browser.previewSongPlayer;
        RunUntil(() => preview.playing);
        // The first case reads 4 + 1 = 5 seconds. In the second, the song ends 3.52 seconds after
        // the start at 48.
        Assert.Equal(readSeconds, preview.audioClip!.Seconds, 0.01);
        // At this frame rate, a section that lasts to the end of the song can end between two frames.
        Host.FrameSeconds = 1 / 30.0;
        for (int i = 0; i < 600; i++)
        {
            Frames(1);
            // The position counts from the start of the loaded section, not of the song. It may
            // pass 4 seconds by up to 0.1, which allows for a few frames. The 600 frames last 20
            // seconds and so cover several repetitions.
            Assert.InRange(preview.audioSource!.PositionSeconds, 0, 4.1);
        }
        // While the section plays, the menu's own music is silent. It gets its volume back when
        // the planet moves on.
        Assert.Equal((true, 0f), (preview.audioSource!.IsPlaying, scrConductor.instance.song.Volume));
        // Searches that select the same level again don't interrupt its song.
        Browser.SearchLevels("a", alsoSelect: true);
        Browser.SearchLevels("", alsoSelect: true);
        Assert.True(preview.looping);
        Tap(KeyCode.DownArrow);
        Frames(90);
        Assert.Equal((false, 1f), (preview.audioSource!.IsPlaying, scrConductor.instance.song.Volume));
        // Switching speed trials on before the level is shown doesn't cancel its song.
        Tap(KeyCode.UpArrow);
        Tap(KeyCode.S);
        Frames(90);
        Assert.True(preview.looping);
    }

    [Fact]
    public void The_list_is_in_place_with_its_highlight_from_the_first_frame()
    {
        AddLevel("a");
        Open(ownLevels: false);
        // Calls the portal directly, because Open would let 60 frames pass before the first look
        // could be taken.
        Browser.WorkshopLevelsPortal();
        RunUntil(static () => !Browser.refreshing);
        var first = (LookOf("a"), Browser.camera.Transform.Position.X);
        Frames(60);
        Assert.Equal((LookOf("a"), Browser.camera.Transform.Position.X), first);
    }

    [Fact]
    public void Tiles_look_the_same_after_a_jump_far_away_and_back()
    {
        for (char key = 'a'; key <= 'z'; key++) AddLevel(key.ToString());
        Open();
        string[] nearby = ["a", "b", "c", "d"];
        Browser.SelectLevel(Browser.loadedLevelTiles["b"], snap: true);
        Frames(60);
        // ToArray reads the tiles now. Without it, the query would run only at the comparison and
        // compare the later state with itself.
        var before = nearby.Select(LookOf).ToArray();
        Browser.SelectLevel(Browser.loadedLevelTiles["y"], snap: true);
        Frames(60);
        Browser.SelectLevel(Browser.loadedLevelTiles["b"], snap: true);
        Frames(60);
        Assert.Equal(before, nearby.Select(LookOf));
    }

    /// <summary>
    /// Colours and scale are compared exactly, so even a fade that stops slightly early counts as a
    /// difference.
    /// </summary>
    private static (Color Plate, Color Title, float Scale) LookOf(string level)
    {
        CustomLevelTile tile = Browser.loadedLevelTiles[level];
        return (tile.plate.Color, tile.title!.Color, tile.InfoContainer!.LocalScale.X);
    }

    [Fact]
    public void A_level_whose_picture_is_missing_does_not_show_the_previous_one()
    {
        AddLevel("a", """, "previewImage": "picture.png" """);
        AddLevel("b", """, "previewImage": "picture.png" """);
        // Both levels name a picture, but only the folder of "a" has it.
        File.Copy(Content.PathOf("FeaturedLevels/1/portal.png"), Path.Combine(Worlds, "a", "picture.png"));
        Open();
        Tap(KeyCode.UpArrow);
        Frames(60);
        Assert.NotEqual(Browser.emptyTexture, Browser.portalQuad.GetTexture());
        Tap(KeyCode.DownArrow);
        Frames(60);
        Assert.Equal(Browser.emptyTexture, Browser.portalQuad.GetTexture());
    }

    [Fact]
    public void Fifty_visits_do_not_leak_memory()
    {
        for (int i = 0; i < 20; i++) AddLevel($"level {i}");
        long after10 = 0;
        for (int visit = 1; visit <= 50; visit++)
        {
            Open();
            Scenes.Load(GCNS.sceneLevelSelect);
            RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
            // Measuring starts after ten visits, so that what is loaded once and kept does not
            // count as a leak.
            if (visit == 10) after10 = GC.GetTotalMemory(forceFullCollection: true);
        }
        // The other 40 visits may add 5,000,000 bytes, or 125,000 each. Any decrease is accepted.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - after10, long.MinValue, 5_000_000);
    }
}
