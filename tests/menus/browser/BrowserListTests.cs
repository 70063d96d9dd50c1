/*
 * Checks which levels the browser lists, in which order, under which labels, and what its panel,
 * description and messages then show. The usual path is to write level folders with AddLevel, load
 * the scene with Open, and compare Shown, the listed folder keys in order, with one expected text.
 * Levels must be on disk before Open or Refresh, because that is when the folder is read. Input
 * goes through the simulated host and input queue, so frames have to run before its effect can be
 * checked.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public sealed class BrowserListTests : BrowserTest
{
    [Fact]
    public void Labels_only_name_keys_while_a_keyboard_is_used()
    {
        AddLevel("a");
        Open();
        Assert.Equal("Search (F)", Browser.currentSearchText.Content);
        // A single gamepad event is enough to change the input device. The labels are compared
        // after two more frames, when the key hint "(F)" must be gone.
        Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Button: PadButton.West));
        Frames(2);
        Assert.Equal("Search", Browser.currentSearchText.Content);
        Assert.StartsWith("Sort <", Browser.optionsPanels.currentOrderText.Content);
    }

    [Fact]
    public void Each_level_that_cannot_be_loaded_is_logged_and_the_others_are_still_listed()
    {
        AddLevel("b");
        AddLevel("a");
        // The setting is appended after "version": 15, so this file has two "version" members. The
        // level must be listed all the same.
        AddLevel("later", """, "version": 99""");
        (string Key, string Text)[] broken =
        [
            ("cut", "{\"angleData\": [0, 0"), ("empty", ""), ("list", "[]"), ("bare", "{\"angleData\": [0]}"),
            ("odd", "{\"settings\": 5}"), ("mods", Level("mods", """, "requiredMods": ["x"]""")),
        ];
        foreach ((string key, string text) in broken) AddLevel(key, text: text);
        // Here the level file's name belongs to a directory, so the path exists but cannot be read
        // as a file.
        Directory.CreateDirectory(Path.Combine(Worlds, "folder", "main.korvex"));
        Directory.CreateDirectory(Path.Combine(Worlds, "no level"));

        Open();

        Assert.Equal("a b later", Shown);
        // Each bad folder must be logged exactly once. The check looks for the path as a part of
        // the line, so no key in this list may be the beginning of another, or one line would
        // count for both.
        Assert.All([.. broken.Select(static level => level.Key), "folder", "no level"],
            key => Assert.Single(Logged, line => line.Contains(Path.Combine(Worlds, key))));
    }

    [Fact]
    public void A_refresh_lists_the_current_levels_of_the_folder()
    {
        foreach (string key in new[] { "a", "b", "c" }) AddLevel(key);
        Open();
        Directory.Delete(Path.Combine(Worlds, "a"), recursive: true);
        // Moving the folder changes the key to "x", but the file inside still has the title "b".
        // Sorted by title, the list is therefore b, c, d, which Shown reports as "x c d".
        Directory.Move(Path.Combine(Worlds, "b"), Path.Combine(Worlds, "x"));
        AddLevel("d");

        // The second refresh replaces the first one, which is still loading.
        Browser.Refresh(setup: false);
        Refresh();

        Assert.Equal("x c d", Shown);
        // Counts the tiles in the scene and not the entries of the list, so tiles left over from
        // the earlier list or from the replaced refresh would be noticed.
        Assert.Equal(3, Browser.floorContainer.Children.Count(static child => child.Object.Get<CustomLevelTile>() != null));
    }

    [Fact]
    public void Only_levels_installed_since_the_last_visit_are_new()
    {
        AddLevel("a");
        Open();
        // The first visit reports nothing as new, although "a" has just been added. Newness is
        // measured against the previous visit.
        Assert.Empty(Browser.newlyInstalledLevelKeys);
        AddLevel("b");
        Refresh();
        Assert.Equal(["b"], Browser.newlyInstalledLevelKeys);
        Open();
        Assert.Empty(Browser.newlyInstalledLevelKeys);
        // The known keys are kept in a text file between visits, with the latest addition first.
        Assert.Equal(["b", "a"], File.ReadLines(Path.Combine(Folder, "clslevels.txt")));
    }

    [Fact]
    public void The_list_can_be_sorted_in_each_order_and_searched_by_artist_and_author()
    {
        AddLevel("1", """, "artist": "<b>Zoe</b>", "author": "Ada", "difficulty": 3""", null);
        AddLevel("2", """, "artist": "Bo \u1112\u1161\u11ab ไทย", "author": "Eve", "difficulty": 9""");
        AddLevel("3", """, "artist": "Cy, Ёлка Straße", "author": "Ada", "difficulty": 3""");
        Open();
        Browser.SelectLevel(Browser.loadedLevelTiles["3"], snap: true);
        // Entering "3" before the orders are compared gives one level a history of being played,
        // while the other two have none.
        Browser.EnterLevel();
        Open();

        OptionsPanelsCLS options = Browser.optionsPanels;
        // Holds one list for each sorting method. If the O key returned to a method too early,
        // fewer than five lists would be joined below and the comparison would fail.
        var orders = new Dictionary<OptionsPanelsCLS.OptionName, string>();
        for (int i = 0; i < 5; i++)
        {
            orders[options.sortingMethod] = Shown;
            Tap(KeyCode.O);
        }
        Assert.Equal("2 3 1, 3 1 2, 1 2 3, 2 3 1, 1 3 2", string.Join(", ", orders.OrderBy(static order => order.Key)
            .Select(static order => order.Value)));

        // Choosing Difficulty with leftOptions reverses it. The usual list "2 3 1" starts with
        // difficulty 9, the reversed one "1 3 2" ends with it.
        options.SelectOption(OptionsPanelsCLS.OptionName.Difficulty, leftOptions: true);
        Assert.Equal("1 3 2", Shown);
        // The reversed direction has to survive loading the scene again.
        Open();
        Assert.Equal("1 3 2", Shown);
        // Reversing one order must not reverse the others.
        foreach (OptionsPanelsCLS.OptionName order in new[] { OptionsPanelsCLS.OptionName.Song, OptionsPanelsCLS.OptionName.Difficulty })
        {
            // The panel is read from Browser again because the variable above belongs to the scene
            // before the last Open. Song must appear unreversed, and so must Difficulty when it is
            // chosen after Song.
            Browser.optionsPanels.SelectOption(order, leftOptions: true);
            Assert.Equal(orders[order], Shown);
        }

        // Characters stored in parts, as on macOS, match typed ones. Parts of combined characters match too. Accents are ignored.
        foreach ((string sought, string found) in new[]
            { ("ZOE", "1"), ("ada", "3 1"), ("b>", ""), ("한", "2"), ("ท", "2"), ("елка strasse", "3"), ("", "2 3 1") })
        {
            // The matches keep the current sorting, so "ada" gives "3 1". "b>" finds nothing
            // because the tags around the artist are not searched, and the message for no results
            // must then be visible. "елка strasse" has to match "Ёлка Straße", with ё equal to е
            // and ß equal to ss.
            Browser.SearchLevels(sought, alsoSelect: true);
            Assert.Equal((found, found == ""), (Shown, Browser.noResultsText.Enabled));
        }
    }

    [Fact]
    public void Levels_without_a_title_are_found_by_their_folder_and_have_separate_results()
    {
        AddLevel("Lake", text: Level(""));
        AddLevel("River", text: Level(""));
        AddLevel("Sea", text: Level("Mud"));
        Open();
        // A missing title is replaced by the folder's name for sorting too: Lake, Mud (the title
        // of "Sea"), River.
        Assert.Equal("Lake Sea River", Shown);
        foreach (KeyCode key in new[] { KeyCode.LeftArrow, KeyCode.Return }) Tap(key);
        Host.TypeText("riv");
        Frames(2);
        Assert.Equal("River", Shown);
        Tap(KeyCode.Return);
        // Both files have exactly the same text, so the hashes can differ only if something
        // besides the content, such as the folder, goes into them. Equal hashes would make the two
        // levels share their results.
        Assert.NotEqual(Browser.loadedLevels["Lake"].Hash, Browser.loadedLevels["River"].Hash);
        string hash = Browser.loadedLevels["River"].Hash;
        Browser.EnterLevel();
        RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
        Assert.Equal(hash, scnGame.instance.resultsKey);
    }

    [Fact]
    public void Levels_with_the_same_title_and_artist_are_told_apart_by_their_folders()
    {
        foreach (string key in new[] { "Lake", "lake v2", "old one" })
            AddLevel(key, text: Level("Lake", $$""", "artist": "Band", "author": "{{key}}" """));
        AddLevel("other", text: Level("Lake", """, "artist": "Choir" """));
        Open();
        // A title stays as it is if the artist differs, as for "other". Among equal pairs, the
        // folder is added after a dot, but "lake v2" already begins with the title and is shown
        // alone.
        Assert.Equal(["Lake", "lake v2", "Lake · old one", "Lake"],
            new[] { "Lake", "lake v2", "old one", "other" }.Select(static key => Browser.loadedLevelTiles[key].titleText));
        Browser.SearchLevels("one", alsoSelect: true);
        Frames(60);
        Assert.Equal(("old one", "Lake · old one"), (Shown, Browser.portalName.Content));
        // The player may have saved another version in the same folder.
        File.WriteAllText(Path.Combine(Worlds, "old one/Lake v4.korvex"), Level("Lake"));
        File.WriteAllText(Path.Combine(Worlds, "old one/backup-main.korvex"), Level("Lake"));
        Tap(KeyCode.Delete);
        // Three level files are in the folder by now. The question counts two: main.korvex, named
        // after its folder, and "Lake v4". The backup is left out.
        Assert.Contains(World.FindAll<Text>(), static text =>
            text.Content.StartsWith("\"Lake · old one\"") && text.Content.EndsWith("\n\n2 levels (old one, Lake v4)"));
    }

    [Fact]
    public void A_long_description_is_shown_completely_and_moves_the_results_down()
    {
        AddLevel("a", """, "levelDesc": "1\n2\n3\n4\n5\n6\n7\n8\n9\n10\n11\n12" """);
        AddLevel("b", """, "levelDesc": "short" """);
        Open();
        Show("b");
        float usual = Browser.levelResults.AnchoredPosition.Y;
        Show("a");
        Assert.EndsWith("12\"", Browser.portalDescription.Content);
        Text description = Browser.portalDescription;
        // Adds up the offsets of the text block and of the description within it, and the lower
        // edge of the drawn text. Y grows upwards, so the results are below the text if their Y is
        // smaller.
        float end = Browser.levelTexts.AnchoredPosition.Y + description.RectTransform.AnchoredPosition.Y + description.TextBounds.Min.Y;
        Assert.True(Browser.levelResults.AnchoredPosition.Y < end);
        Show("b");
        // The position must return exactly to its first value, so the shift may not add up over
        // several selections.
        Assert.Equal(usual, Browser.levelResults.AnchoredPosition.Y);

        void Show(string key)
        {
            Browser.SelectLevel(Browser.loadedLevelTiles[key], snap: true);
            Frames(60);
        }
    }

    /// <summary>The open panel moves the page aside, and a long search text is shortened on its button.</summary>
    [Fact]
    public void Search_results_stay_visible_beside_the_search_field()
    {
        AddLevel("a");
        Open();
        float view = Browser.camera.Transform.Position.X;
        // The key is held down until after the next letter, as with fast typing.
        Host.Press(KeyCode.F);
        Frames(30);
        Input.Queue(new InputEvent(InputEventKind.KeyRepeat, KeyCode.F));
        // The repeated key and its letter come from the press that opened the field. They must not
        // become part of the search, which is "a" below and not "fa".
        Host.TypeText("f");
        Frames(1);
        // Type the next letter before the first key is released.
        Tap(KeyCode.A);
        Host.Release(KeyCode.F);
        Frames(1);
        Assert.Equal("a", Browser.searchParameter);
        OptionsPanelsCLS options = Browser.optionsPanels;
        Host.MovePointer(ScreenInspector.FindVisibleCentre(options.searchInputField.Object.RectTransform)!.Value);
        Host.Press(KeyCode.Mouse0);
        Host.Release(KeyCode.Mouse0);
        Frames(2);
        Assert.True(options.searchMode && options.searchInputField.IsEditing);
        // The page moves by 248 / 72, about 3.44 units, to make room for the panel.
        Assert.Equal(view - 248 / 72f, Browser.camera.Transform.Position.X, 0.01f);
        Browser.SearchLevels(new string('w', 80), alsoSelect: true);
        Assert.Contains("www…", Browser.currentSearchText.Content);
        // Only the measured width shows that the text fits its button; the ellipsis alone would
        // not.
        Assert.InRange(Browser.currentSearchText.PreferredSize.X, 160, 270);
        Tap(KeyCode.Escape);
        Frames(30);
        Assert.Equal(view, Browser.camera.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void The_icon_of_a_link_depends_on_its_host_alone()
    {
        // Six links give four buttons. In the first, everything before the @ is user information
        // and the host is other.example. The second merely begins with a known name. The ftp link
        // and the plain word get no button.
        AddLevel("a", """
            , "artistLinks": "https://www.youtube.com@other.example, spotify.com.evil.example, open.spotify.com/artist/1, youtu.be/a, ftp://bandcamp.com, here"
            """);
        Open();
        Assert.Equal(["link_white", "link_white", "spotify", "youtube"],
            Browser.artistMediaContainer.Children.Select(static button => button.Object.Name));
        Browser.artistMediaContainer.Children.First().Object.Get<Button>()!.Click();
        Assert.True(Popup.IsAnyHandlingKeys);
        // Before the link is opened, the popup has to name the real host.
        Assert.Contains(World.FindAll<Text>(), static text => text.Content.Contains(" other.example "));
    }

    [Fact]
    public void File_names_in_messages_are_shortened_and_lose_their_tags()
    {
        Assert.Equal("Wy.ogg", QelUtils.SafeDisplayName("<size=900>Wy.ogg"));
        // A name of 5000 characters is cut to a result of 101.
        Assert.Equal(101, QelUtils.SafeDisplayName(new string('x', 5000)).Length);
    }
}
