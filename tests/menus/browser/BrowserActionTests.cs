using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public sealed class BrowserActionTests : BrowserTest
{
    [Fact]
    public void A_level_is_played_from_the_tile_beside_it_and_left_for_the_same_place()
    {
        foreach (string key in new[] { "a", "b", "c", "d", "e" }) AddLevel(key);
        Open();
        Tap(KeyCode.DownArrow);
        Frames(60);
        Assert.Equal("d", Browser.levelToSelect);

        // When the other planet is over the tile on the right.
        RunUntil(static () => Math.Abs(scrMisc.mod(Controller.chosenPlanet.angle, scrMisc.TwoPi) - Math.PI / 2) < 0.1);
        Tap();
        RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
        Assert.EndsWith(Path.Combine("d", "main.korvex"), scnGame.instance.levelPath);

        Controller.QuitToMainMenu();
        RunUntil(static () => scnCLS.instance.Exists());
        Settle();
        Assert.Equal("d", Browser.levelToSelect);
    }

    [Fact]
    public void A_pack_says_how_many_levels_it_has_and_its_speed_trial_is_on_the_main_one()
    {
        AddLevel("pack");
        for (int i = 1; i <= 2; i++) File.WriteAllText(Path.Combine(Worlds, "pack", $"sub{i}.korvex"), Level($"first {i}"));
        Open();
        Assert.Equal("3 levels", Browser.sign.worldName.Content);
        Browser.optionsPanels.ToggleSpeedTrial();
        Browser.EnterLevel();
        RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
        Assert.EndsWith("main.korvex", scnGame.instance.levelPath);
    }

    [Fact]
    public void A_speed_trial_that_was_won_at_its_aim_is_gold()
    {
        AddLevel("a", """, "speedTrialAim": 2.4""");
        Open();
        float best = 1.1f;
        while (best < 2.35f) best += 0.1f;
        Persistence.SetCustomWorldSpeedTrial(Browser.loadedLevels["a"].Hash, best);
        Browser.optionsPanels.ToggleSpeedTrial();
        Assert.Contains(World.FindAll<Text>(), static text => text.Content.Contains("<color=#FFDA00>2.4"));
    }

    [Fact]
    public void Packages_become_levels_and_a_cut_one_leaves_nothing()
    {
        AddLevel("taken", """, "artist": "first" """);
        Open(ownLevels: false);
        Browser.FeaturedLevelsPortal();
        Settle();
        string whole = Package("new.korvexzip", ("main.korvex", Level("new")));
        string cut = Package("cut.zip", ("main.korvex", Level("cut")));
        File.WriteAllBytes(cut, File.ReadAllBytes(cut)[..40]);
        Host.AnswerDialog(cut, whole, Package("taken.zip", ("main.korvex", Level("taken"))));

        Browser.BrowseZip();
        Frames(5);
        Settle();

        Assert.Equal("new taken", Shown);
        Assert.Equal("first", Browser.loadedLevels["taken"].artist);
        Assert.Contains(Logged, static line => line.StartsWith("Unzip failed: "));
        Assert.Contains(World.FindAll<Text>(), static text => text.Content.StartsWith("cut: ") && text.Content.Contains("\"taken\""));
        Assert.Equal(["new", "taken"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Who_learns_on_an_empty_shelf_why_nothing_came_in_can_try_again()
    {
        Open();
        Host.AnswerDialog(Package("a.zip", ("a.txt", "")), Package("b.zip", ("main.korvex", Level("b", """, "requiredMods": ["x"]"""))));
        Tap(KeyCode.Return);
        Frames(5);
        Settle();
        Assert.True(Popup.HasKeys);
        Tap(KeyCode.Return);
        Frames(60);
        Assert.Equal((false, true, false), (Popup.HasKeys, Browser.firstImport.IsFocused, Controller.responsive));
        Host.AnswerDialog(Package("c.zip", ("main.korvex", Level("c"))));
        Tap(KeyCode.Return);
        Frames(5);
        Settle();
        Assert.Equal("c", Shown);
    }

    [Theory]
    [InlineData("main.korvex", "song.ogg")]
    [InlineData("My level/main.korvex", "My level/song.ogg")]
    [InlineData("My level/Song.korvex", "My level/song.ogg")]
    [InlineData("notes.txt", "song.ogg")]
    public void Packages_made_by_hand_are_listed_too(string level, string song)
    {
        string? trouble = scnCLS.UnpackZip(Package("a.zip", (level, Level("a")), (song, "la"), ("other/rest.txt", "")));
        Assert.Equal(level == "notes.txt" ? "editor.notification.levelNotFound" : null, trouble);
        Assert.Equal(trouble == null ? ["a"] : [], Directory.GetFileSystemEntries(Worlds).Select(Path.GetFileName));
        if (trouble == null) Assert.True(File.Exists(Path.Combine(Worlds, "a/main.korvex")) && File.Exists(Path.Combine(Worlds, "a/song.ogg")));
    }

    [Fact]
    public void All_levels_of_a_package_come_in_with_those_that_are_played_before_them()
    {
        AddLevel("Lake");
        string? trouble = scnCLS.UnpackZip(Package("pack.zip",
            ("Lake/lake.korvex", Level("Lake")), ("Lake/lake1.korvex", Level("1")), ("Lake/lake2.korvex", Level("2")),
            ("River/main.korvex", Level("other")), ("River/song.ogg", "la"), ("Sea/backup.korvex", Level("old")),
            ("Tar/main.korvex", "{")));
        Assert.Equal("editor.notification.loadingFailed.Error", trouble);
        Assert.Equal(
            "Lake/main.korvex Lake0/main.korvex Lake0/sub1.korvex Lake0/sub2.korvex River/main.korvex River/song.ogg",
            string.Join(' ', Directory.GetFiles(Worlds, "*", SearchOption.AllDirectories)
                .Select(path => Path.GetRelativePath(Worlds, path)).Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void Levels_in_folders_beside_one_at_the_top_come_in_and_each_keeps_its_pictures()
    {
        string pack = Package("pack.zip",
            ("lake.korvex", Level("Lake")), ("River/a.png", "of both"), ("River/main.korvex", Level("River")));
        Assert.Null(scnCLS.UnpackZip(pack));
        Directory.Delete(Path.Combine(Worlds, "pack"), recursive: true);
        Assert.Null(scnCLS.UnpackZip(pack));
        Assert.NotNull(scnCLS.UnpackZip(Package("cut.zip", ("main.korvex", "{"), ("Sea/main.korvex", Level("Sea")))));
        Assert.Equal(["River", "cut", "pack"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order(StringComparer.Ordinal));
        Assert.All(["pack/main.korvex", "pack/River/a.png", "River/main.korvex", "River/a.png", "cut/main.korvex"],
            file => Assert.True(File.Exists(Path.Combine(Worlds, file)), file));
    }

    [Fact]
    public void Of_a_package_of_several_levels_comes_in_what_is_missing_or_changed()
    {
        AddLevel("Garden by Ada", text: Level("Garden"));
        File.WriteAllText(Path.Combine(Worlds, "Garden by Ada", OperatingSystem.IsWindows() ? "who_.ogg" : "who?.ogg"), "la");
        (string, string)[] first =
        [
            ("Garden/main.korvex", Level("Garden")), ("Garden/.DS_Store", "x"), ("Garden/who?.ogg", "la"),
            ("Rain/main.korvex", Level("Rain")), ("Rain/song.ogg", "la"),
        ];
        Open();
        Import(Package("Worlds.zip", first));
        Assert.Equal(("Garden by Ada Rain", "Rain"), (Shown, Browser.levelToSelect));
        first[^1] = ("Rain/song.ogg", "lo");
        string more = Package("more.zip", [.. first, ("Sea/main.korvex", Level("Sea"))]);
        for (int i = 0; i < 2; i++) Import(more);
        Assert.Equal("Garden by Ada Rain Rain0 Sea", Shown);
    }

    /// <summary>On a stick, in the folder of an evening.</summary>
    [Fact]
    public void Levels_that_friends_have_saved_side_by_side_come_in_each_with_its_own_files()
    {
        Open();
        List<(string Name, string Text)> evening =
        [
            ("Evening/ada.korvex", Level("Ada", """, "songFilename": "song.ogg" """)), ("Evening/song.ogg", "of Ada"),
            ("Evening/ben.korvex", Level("Ben", """, "songFilename": "ben/song.ogg" """)), ("Evening/ben/song.ogg", "of Ben"),
            ("Evening/ben1.korvex", Level("Before Ben")), ("Evening/backup-ben.korvex", Level("Ben")),
            ("Evening/ben11.korvex", Level("Before Before Ben")),
            ("Evening/mira.korvex", Level("Mira").Replace("15", "99")), ("Evening/pictures/moon.png", "of Mira"),
            ("World/sub1.korvex", Level("first")), ("World/sub2.korvex", Level("second")), ("World/main.korvex", Level("last")),
            ("World/old/a.korvex", Level("a")), ("World/old/b.korvex", Level("b")),
        ];
        Import(Package("first.zip", [.. evening]));
        Assert.Equal("ada ben ben11 mira old World", string.Join(' ', Shown.Split(' ').Order(StringComparer.InvariantCultureIgnoreCase)));
        Assert.Equal("ada/main.korvex ada/song.ogg ben/main.korvex ben/song.ogg ben/sub1.korvex", FilesOf("ada", "ben"));
        Assert.Equal("of Ben", File.ReadAllText(Path.Combine(Worlds, "ben/song.ogg")));
        // Which files a level of a later version needs, nobody knows.
        Assert.Contains("mira/pictures/moon.png", FilesOf("mira"));
        Assert.Equal("World/main.korvex World/old/b.korvex World/old/main.korvex World/sub1.korvex World/sub2.korvex", FilesOf("World"));

        evening[0] = ("Evening/ada.korvex", Level("Ada", """, "songFilename": "song.ogg", "pitch": 110"""));
        evening.Add(("Evening/zoe.korvex", Level("Zoe")));
        string second = Package("second.zip", [.. evening]);
        for (int i = 0; i < 2; i++) Import(second);
        Assert.Equal("ada ada0 ben ben11 mira old World zoe", string.Join(' ', Shown.Split(' ').Order(StringComparer.InvariantCultureIgnoreCase)));

        string FilesOf(params string[] levels) => string.Join(' ', levels.SelectMany(level =>
            Directory.GetFiles(Path.Combine(Worlds, level), "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(Worlds, file).Replace('\\', '/')).Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void A_folder_that_is_not_listed_keeps_no_package_out()
    {
        Directory.CreateDirectory(Path.Combine(Worlds, "beach"));
        File.WriteAllText(Path.Combine(Worlds, "beach/beach.korvex"), Level("beach"));
        string package = Package("beach.zip", ("beach.korvex", Level("beach")));
        for (int i = 0; i < 2; i++) Assert.Null(scnCLS.UnpackZip(package));
        Assert.Equal(["beach", "beach0"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order());
    }

    [Theory]
    [InlineData("la", null)]
    [InlineData("lo", "cls.alreadyThere")]
    public void Only_a_package_that_differs_from_what_is_there_is_told(string song, string? trouble)
    {
        Assert.Null(scnCLS.UnpackZip(Package("rain.zip", ("main.korvex", Level("Rain")), ("who?.ogg", "la"))));
        Directory.CreateDirectory(Path.Combine(Folder, "stick"));
        string again = Package("stick/rain.zip",
            ("rain/main.korvex", Level("Rain")), ("rain/who?.ogg", song), ("__MACOSX/rain/._main.korvex", "x"));
        Assert.Equal(trouble, scnCLS.UnpackZip(again));
    }

    [Fact]
    public void Only_a_level_on_display_is_deleted_and_only_when_the_question_is_answered()
    {
        AddLevel("a");
        AddLevel("b");
        Open();
        Browser.SearchLevels("nothing has this name", alsoSelect: true);
        Tap(KeyCode.Delete);
        Assert.Equal(2, Directory.GetDirectories(Worlds).Length);

        Browser.SearchLevels("a", alsoSelect: true);
        for (int i = 0; i < 3; i++) Tap(KeyCode.Delete);
        Tap(KeyCode.Return);
        Tap(KeyCode.Delete);
        Tap(KeyCode.Escape);
        Assert.Equal((2, false), (Directory.GetDirectories(Worlds).Length, Controller.paused));
        Tap(KeyCode.Delete);
        Tap(KeyCode.LeftArrow);
        Tap(KeyCode.Return);
        Assert.Equal([Path.Combine(Worlds, "b")], Directory.GetDirectories(Worlds));
        Assert.Equal((true, false), (Browser.levelDeleted, Browser.entranceTile.Object.IsActive));
    }

    [Fact]
    public void A_new_version_takes_the_place_of_a_level_that_was_deleted_just_now()
    {
        AddLevel("a");
        AddLevel("b");
        Open();
        Browser.SearchLevels("a", alsoSelect: true);
        foreach (KeyCode key in new[] { KeyCode.Delete, KeyCode.LeftArrow, KeyCode.Return }) Tap(key);
        Assert.True(Browser.levelDeleted);
        Host.AnswerDialog(Package("a.korvexzip", ("main.korvex", Level("a"))));
        Browser.BrowseZip();
        Frames(5);
        Settle();
        Assert.Equal(("a b", "a"), (Shown, Browser.levelToSelect));
    }

    [Fact]
    public void What_was_put_in_the_place_of_a_listed_level_meanwhile_is_not_deleted_for_it()
    {
        foreach (string key in new[] { "Garden", "Lake", "Lake final" }) AddLevel(key);
        File.SetLastWriteTimeUtc(Path.Combine(Worlds, "Lake/main.korvex"), new DateTime(2020, 1, 1));
        Open();
        Directory.Move(Path.Combine(Worlds, "Garden"), Path.Combine(Worlds, "Garden 1.2"));
        Delete("Garden");
        Assert.Contains(World.FindAll<Text>(),
            static text => text.Content == "\"Garden\" could not be deleted. The folder is no longer there.");
        Directory.Move(Path.Combine(Worlds, "Lake"), Path.Combine(Worlds, "Lake old"));
        Directory.Move(Path.Combine(Worlds, "Lake final"), Path.Combine(Worlds, "Lake"));
        Delete("Lake");
        Settle();
        Assert.Equal(("Garden 1.2 Lake old Lake", "Lake"), (Shown, Browser.levelToSelect));
        Delete("Lake");
        Assert.Equal(["Garden 1.2", "Lake old"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void A_new_list_shows_its_level_although_a_panel_was_open()
    {
        AddLevel("a");
        Open();
        Browser.optionsPanels.ToggleRightPanel();
        Refresh();
        Assert.Equal((1, true), (Browser.levelInfoCanvasGroup.Alpha, Controller.responsive));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 1040)]
    public void The_pause_button_stands_above_the_round_window(int width, int height)
    {
        Window.SetSize(width, height);
        AddLevel("a");
        Open();
        RectTransform button = QuorBase.uiController.pauseButton.Object.RectTransform;
        Vector3 top = World.Find<PortalQuad>()!.meshRenderer.Bounds.Max;
        Assert.True(button.ToWorld(new Vector3(button.Min, 0)).Y > Browser.camera.camobj.WorldToScreen(top).Y);
    }

    [Fact]
    public void What_takes_a_deleted_level_s_place_is_listed_and_has_no_results_of_it()
    {
        AddLevel("level", text: Level(""));
        AddLevel("b");
        Open();
        string hash = Browser.loadedLevels["level"].Hash, other = Browser.loadedLevels["b"].Hash;
        Persistence.SetCustomWorldCompletion(hash, 1);
        Persistence.SetCustomWorldCompletion(other, 1);
        foreach (string key in new[] { "level", "b" }) Delete(key);
        AddLevel("level", text: Level(""));
        Refresh();
        Assert.Equal("level", Shown);
        Assert.Equal((0, 1), (Persistence.GetCustomWorldCompletion(hash), Persistence.GetCustomWorldCompletion(other)));
    }

    [Fact]
    public void A_song_split_into_several_levels_is_won_with_the_last_of_them()
    {
        AddLevel("split");
        File.WriteAllText(Path.Combine(Worlds, "split/sub1.korvex"), Level("split"));
        File.WriteAllText(Path.Combine(Worlds, "split/sub2.korvex"), Level("own name"));
        Open();
        string hash = Browser.loadedLevels["split"].Hash;
        Browser.EnterLevel();
        var won = new List<float>();
        foreach (string level in new[] { "sub1", "sub2", "main" })
        {
            RunUntil(() => scnGame.instance.OrNull() is { isLoading: false } game && game.levelPath!.EndsWith(level + ".korvex"));
            string own = scnGame.instance.resultsKey;
            Controller.OnLandOnPortal(Portal.EndOfLevel, null);
            won.AddRange(Persistence.GetCustomWorldCompletion(hash), Persistence.GetCustomWorldCompletion(own));
            Controller.PortalTravelAction(Portal.EndOfLevel);
        }
        Assert.Equal([0, 0, 0, 1, 1, 1], won);
    }

    [Fact]
    public void Speed_trials_stay_on_and_the_level_chosen_wherever_the_player_looks_in_meanwhile()
    {
        foreach (string key in new[] { "a", "b", "c", "d" }) AddLevel(key);
        Open();
        Browser.optionsPanels.ToggleSpeedTrial();
        Browser.SelectLevel(Browser.loadedLevelTiles["d"], snap: true);
        Check(static () => QuorBase.RestartScene());
        Check(static () => Controller.Restart(fromBeginning: false));
        Check(() =>
        {
            QuorBase.GoToCalibration();
            Frames(5);
            scrCalibrationPlanet.instance!.Quit();
        });
        Check(() =>
        {
            Browser.EnterLevel();
            RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
            Controller.SetPracticeMode(true);
            Frames(120);
            Controller.QuitToMainMenu();
        });
        Settle();
        Frames(60);
        Browser.SelectLevel(Browser.loadedLevelTiles["a"], snap: true);
        Tap(KeyCode.Escape);
        Frames(60);
        Controller.pauseMenu!.buttonDictionary[PauseMenu.ButtonType.Refresh].Select();
        Frames(60);
        Settle();
        Assert.Equal("a", Browser.levelToSelect);

        void Check(Action leave)
        {
            scnCLS before = Browser;
            leave();
            while (!scnCLS.instance.Exists() || scnCLS.instance == before) Host.RunFrame();
            RunUntil(static () => Browser.levelToSelect != null);
            Assert.Equal(("d", true), (Browser.levelToSelect, Browser.optionsPanels.speedTrial));
        }
    }

    [Fact]
    public void Who_has_cancelled_is_asked_again_by_the_same_entry_of_the_panel()
    {
        AddLevel("a");
        Open();
        foreach (KeyCode key in new[] { KeyCode.RightArrow, KeyCode.DownArrow, KeyCode.DownArrow, KeyCode.Return, KeyCode.Escape }) Tap(key);
        Frames(10);
        Assert.Single(Directory.GetDirectories(Worlds));
        foreach (KeyCode key in new[] { KeyCode.Return, KeyCode.LeftArrow, KeyCode.Return }) Tap(key);
        Assert.Equal((0, true), (Directory.GetDirectories(Worlds).Length, Browser.optionsPanels.currentOption.selected));
    }

    [Fact]
    public void Levels_that_come_with_the_game_cannot_be_deleted()
    {
        Open(ownLevels: false);
        Browser.FeaturedLevelsPortal();
        Settle();
        Tap(KeyCode.Delete);
        Assert.NotNull(Browser.levelToSelect);
        Assert.False(Browser.levelDeleted);
    }

    /// <summary>The panels rise below the pointer.</summary>
    [Fact]
    public void The_second_half_of_a_double_click_meets_no_entry_of_a_panel()
    {
        AddLevel("a");
        Open();
        OptionsPanelsCLS options = Browser.optionsPanels;
        Click(Browser.levelTools);
        Frames(10);
        Tap(KeyCode.Mouse0);
        Assert.Equal((true, false), (options.showingRightPanel, Popup.HasKeys));
        Tap(KeyCode.Escape);
        Frames(30);

        Click(options.searchButtonText.RectTransform);
        Frames(10);
        Tap(KeyCode.Mouse0);
        Host.Write("a");
        Host.RunFrame();
        Assert.Equal(("a", OptionsPanelsCLS.OptionName.Difficulty), (Browser.searchParameter, options.sortingMethod));
        Tap(KeyCode.Return);
        Frames(30);
        Assert.False(options.showingAnyPanel);

        // A click beside them is none.
        Click(options.searchButtonText.RectTransform);
        Frames(10);
        Host.MovePointer(new Vector2(900, 400));
        Tap(KeyCode.Mouse0);
        Frames(10);
        Assert.False(options.showingAnyPanel || TextField.IsAnyEdited);
    }

    [Fact]
    public void Who_is_still_reading_keeps_the_introduction()
    {
        Persistence.displayedCLSIntro = false;
        AddLevel("a");
        Open();
        Click(Browser.introContainer.Get<IntroCLS>()!.leftOption.RectTransform);
        Frames(60);
        Assert.Equal((true, false), (Browser.introContainer.IsActive, Persistence.displayedCLSIntro));
        Click(Browser.btnIntroOk.Object.RectTransform);
        Frames(60);
        Assert.Equal((false, true), (Browser.introContainer.IsActive, Persistence.displayedCLSIntro));
    }

    [Fact]
    public void The_cancel_key_closes_a_panel_and_only_then_pauses()
    {
        AddLevel("a");
        Open();
        Tap(KeyCode.LeftArrow);
        Assert.True(Browser.optionsPanels.showingLeftPanel);
        Tap(KeyCode.Escape);
        Assert.False(Browser.optionsPanels.showingAnyPanel || Controller.paused);
        Frames(20);
        Tap(KeyCode.Escape);
        Assert.True(Controller.paused);
    }
}
