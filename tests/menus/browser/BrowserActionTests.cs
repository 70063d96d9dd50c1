/*
 * Runs the browser for custom levels through whole player actions: choosing, playing, importing,
 * deleting, refreshing and using its panels. Tests usually write level folders below Worlds, call
 * Open, act through keys, clicks or browser methods, and let frames pass before they compare the
 * list, the selection and the folders on disk. Files changed while the browser is open show up
 * after a refresh or an import. Answers for the file dialog are queued before the action that
 * opens it. Tests of package contents call UnpackZip directly, without a browser; it returns null
 * on success and otherwise a text key for the trouble.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public sealed class BrowserActionTests : BrowserTest
{
    [Fact]
    public void A_level_starts_from_the_tile_beside_it_and_is_selected_again_afterwards()
    {
        foreach (string key in new[] { "a", "b", "c", "d", "e" }) AddLevel(key);
        Open();
        Tap(KeyCode.DownArrow);
        Frames(60);
        // One step down has moved away from the level selected at the start, so finding "d" again
        // after playing can't be a mere default.
        Assert.Equal("d", Browser.levelToSelect);

        // Wait until the other planet is over the tile on the right.
        RunUntil(static () => Math.Abs(scrMisc.mod(Controller.chosenPlanet.angle, scrMisc.TwoPi) - Math.PI / 2) < 0.1);
        Tap();
        // The game scene exists before its level is loaded, so both conditions are needed before
        // levelPath is checked.
        RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
        Assert.EndsWith(Path.Combine("d", "main.korvex"), scnGame.instance.levelPath);

        Controller.QuitToMainMenu();
        RunUntil(static () => scnCLS.instance.Exists());
        Settle();
        Assert.Equal("d", Browser.levelToSelect);
    }

    [Fact]
    public void A_pack_shows_its_number_of_levels_and_speed_trials_use_the_main_level()
    {
        AddLevel("pack");
        // Together with main.korvex, the two sub levels make the three that the sign counts.
        for (int i = 1; i <= 2; i++) File.WriteAllText(Path.Combine(Worlds, "pack", $"sub{i}.korvex"), Level($"first {i}"));
        Open();
        Assert.Equal("3 levels", Browser.sign.worldName.Content);
        Browser.optionsPanels.ToggleSpeedTrial();
        Browser.EnterLevel();
        RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
        // Entered normally, a world with sub levels begins with sub1, so this path shows that the
        // speed trial made the difference.
        Assert.EndsWith("main.korvex", scnGame.instance.levelPath);
    }

    [Fact]
    public void The_best_speed_is_shown_in_gold_once_it_reaches_the_aim()
    {
        AddLevel("a", """, "speedTrialAim": 2.4""");
        Open();
        // Adding 0.1 thirteen times leads from 1.1 to about 2.4 and gathers rounding errors on the
        // way. The result may miss the aim in its last digits but must still count as reaching it.
        float best = 1.1f;
        while (best < 2.35f) best += 0.1f;
        // Results are stored by the hash of the loaded level, so the browser has to be open first.
        Persistence.SetCustomWorldSpeedTrial(Browser.loadedLevels["a"].Hash, best);
        Browser.optionsPanels.ToggleSpeedTrial();
        Assert.Contains(World.FindAll<Text>(), static text => text.Content.Contains("<color=#FFDA00>2.4"));
    }

    [Fact]
    public void Importing_packages_adds_new_levels_and_reports_damaged_and_existing_ones()
    {
        AddLevel("taken", """, "artist": "first" """);
        Open(ownLevels: false);
        // The import starts in the list of levels that come with the game. The expected "new
        // taken" shows that it also switches to the player's own levels.
        Browser.FeaturedLevelsPortal();
        Settle();
        string whole = Package("new.korvexzip", ("main.korvex", Level("new")));
        string cut = Package("cut.zip", ("main.korvex", Level("cut")));
        // A zip file has its directory at the end, so the first 40 bytes can't be opened as an
        // archive.
        File.WriteAllBytes(cut, File.ReadAllBytes(cut)[..40]);
        // The damaged package comes first, so the import of "new" proves that one failure doesn't
        // stop the rest.
        Host.AnswerDialog(cut, whole, Package("taken.zip", ("main.korvex", Level("taken"))));

        Browser.BrowseZip();
        Frames(5);
        Settle();

        Assert.Equal("new taken", Shown);
        // The package has the same name but lacks this artist, so the value proves that the
        // existing level wasn't overwritten.
        Assert.Equal("first", Browser.loadedLevels["taken"].artist);
        Assert.Contains(Logged, static line => line.StartsWith("Unzip failed: "));
        Assert.Contains(World.FindAll<Text>(), static text => text.Content.StartsWith("cut: ") && text.Content.Contains("\"taken\""));
        // There is no folder "cut": a failed package leaves nothing behind.
        Assert.Equal(["new", "taken"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void After_a_failed_import_into_an_empty_list_the_player_can_try_again()
    {
        Open();
        // Both packages must fail, the first because it has no level and the second because it
        // requires a mod.
        Host.AnswerDialog(Package("a.zip", ("a.txt", "")), Package("b.zip", ("main.korvex", Level("b", """, "requiredMods": ["x"]"""))));
        Tap(KeyCode.Return);
        Frames(5);
        Settle();
        Assert.True(Popup.IsAnyHandlingKeys);
        // This key closes the message. The import button then has the focus again, so the next
        // Return starts another import.
        Tap(KeyCode.Return);
        Frames(60);
        Assert.Equal((false, true, false), (Popup.IsAnyHandlingKeys, Browser.emptyListImportButton.IsFocused, Controller.responsive));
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
    public void Packages_made_by_hand_are_imported_if_they_contain_a_level(string level, string song)
    {
        // The new folder is named after the package, so "a.zip" becomes "a" even if the files lie
        // in "My level". The level file is stored as main.korvex whatever its name was, and the
        // song ends up beside it.
        string? trouble = scnCLS.UnpackZip(Package("a.zip", (level, Level("a")), (song, "la"), ("other/rest.txt", "")));
        Assert.Equal(level == "notes.txt" ? "editor.notification.levelNotFound" : null, trouble);
        // Without a level, Worlds must stay empty, without a half-filled folder.
        Assert.Equal(trouble == null ? ["a"] : [], Directory.GetFileSystemEntries(Worlds).Select(Path.GetFileName));
        if (trouble == null) Assert.True(File.Exists(Path.Combine(Worlds, "a/main.korvex")) && File.Exists(Path.Combine(Worlds, "a/song.ogg")));
    }

    [Fact]
    public void Importing_keeps_the_levels_of_a_world_together_and_skips_backups_and_invalid_levels()
    {
        // This folder takes the name that the package wants to use, so the imported world has to
        // go to Lake0.
        AddLevel("Lake");
        string? trouble = scnCLS.UnpackZip(Package("pack.zip",
            ("Lake/lake.korvex", Level("Lake")), ("Lake/lake1.korvex", Level("1")), ("Lake/lake2.korvex", Level("2")),
            ("River/main.korvex", Level("other")), ("River/song.ogg", "la"), ("Sea/backup.korvex", Level("old")),
            ("Tar/main.korvex", "{")));
        // The trouble comes from Tar, whose level is just an opening brace. Lake and River are
        // imported nevertheless.
        Assert.Equal("editor.notification.loadingFailed.Error", trouble);
        // lake.korvex becomes main, and lake1 and lake2 become sub1 and sub2. Sea is missing
        // because it holds nothing but a backup. Ordinal order makes the text independent of the
        // file system and puts "Lake/" before "Lake0".
        Assert.Equal(
            "Lake/main.korvex Lake0/main.korvex Lake0/sub1.korvex Lake0/sub2.korvex River/main.korvex River/song.ogg",
            string.Join(' ', Directory.GetFiles(Worlds, "*", SearchOption.AllDirectories)
                .Select(path => Path.GetRelativePath(Worlds, path).Replace('\\', '/')).Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void Levels_at_the_top_and_in_folders_of_a_package_are_imported_with_their_pictures()
    {
        // The picture is wanted twice: in River beside its own level, and in pack/River, because
        // the level at the top may refer to it by that path.
        string pack = Package("pack.zip",
            ("lake.korvex", Level("Lake")), ("River/a.png", "of both"), ("River/main.korvex", Level("River")));
        Assert.Null(scnCLS.UnpackZip(pack));
        // With one of the two worlds removed, the second import must restore it and accept the
        // unchanged River without a complaint.
        Directory.Delete(Path.Combine(Worlds, "pack"), recursive: true);
        Assert.Null(scnCLS.UnpackZip(pack));
        // The level at the top can't be read here. Trouble is reported, yet "cut" is created with
        // its main.korvex, and Sea doesn't get a folder of its own.
        Assert.NotNull(scnCLS.UnpackZip(Package("cut.zip", ("main.korvex", "{"), ("Sea/main.korvex", Level("Sea")))));
        Assert.Equal(["River", "cut", "pack"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order(StringComparer.Ordinal));
        Assert.All(["pack/main.korvex", "pack/River/a.png", "River/main.korvex", "River/a.png", "cut/main.korvex"],
            file => Assert.True(File.Exists(Path.Combine(Worlds, file)), file));
    }

    [Fact]
    public void Importing_a_package_of_several_levels_only_adds_missing_and_changed_ones()
    {
        // Same level as Garden in the package but in a folder with another name, so it has to be
        // recognized by its contents.
        AddLevel("Garden by Ada", text: Level("Garden"));
        // Windows doesn't allow a question mark in file names. The imported name has an underscore
        // there, and the comparison with existing files must take that into account.
        File.WriteAllText(Path.Combine(Worlds, "Garden by Ada", OperatingSystem.IsWindows() ? "who_.ogg" : "who?.ogg"), "la");
        (string, string)[] first =
        [
            ("Garden/main.korvex", Level("Garden")), ("Garden/.DS_Store", "x"), ("Garden/who?.ogg", "la"),
            ("Rain/main.korvex", Level("Rain")), ("Rain/song.ogg", "la"),
        ];
        Open();
        Import(Package("Worlds.zip", first));
        Assert.Equal(("Garden by Ada Rain", "Rain"), (Shown, Browser.levelToSelect));
        // The last entry is the song of Rain. The new text has the same length, so comparing sizes
        // wouldn't reveal the change.
        first[^1] = ("Rain/song.ogg", "lo");
        string more = Package("more.zip", [.. first, ("Sea/main.korvex", Level("Sea"))]);
        // The first round adds Rain0 and Sea. The second must find both and add nothing, or more
        // numbered copies would appear.
        for (int i = 0; i < 2; i++) Import(more);
        Assert.Equal("Garden by Ada Rain Rain0 Sea", Shown);
    }

    /// <summary>
    /// Friends have saved their levels in one folder, for example on a USB stick. The levels of a world stay together.
    /// </summary>
    [Fact]
    public void Independent_levels_from_one_folder_are_imported_into_separate_folders_with_their_files()
    {
        Open();
        // The cases in one folder: ada and ben each name a song, ben1 belongs to ben, a backup is
        // to be skipped, and mira can't be read. World has a main level and, in "old", two levels
        // without one.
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
        // ben1 has joined ben, while ben11 is a world of its own. "old" is listed separately
        // although World keeps a copy of it too. Sorting here makes the check independent of the
        // browser's order; ignoring case puts "old" before "World".
        Assert.Equal("ada ben ben11 mira old World", string.Join(' ', Shown.Split(' ').Order(StringComparer.InvariantCultureIgnoreCase)));
        Assert.Equal("ada/main.korvex ada/song.ogg ben/main.korvex ben/song.ogg ben/sub1.korvex", FilesOf("ada", "ben"));
        // Both songs are called song.ogg, so the contents must show that Ben didn't get Ada's.
        Assert.Equal("of Ben", File.ReadAllText(Path.Combine(Worlds, "ben/song.ogg")));
        // This level needs a later version of the game and can't be read, so all files beside it except levels are imported too.
        Assert.Contains("mira/pictures/moon.png", FilesOf("mira"));
        // In "old", which has no main level, a.korvex has become the main one and b.korvex has
        // kept its name.
        Assert.Equal("World/main.korvex World/old/b.korvex World/old/main.korvex World/sub1.korvex World/sub2.korvex", FilesOf("World"));

        // Entry 0 is Ada's level. The added pitch makes it differ from the imported one, so it is
        // expected as ada0 beside the old one.
        evening[0] = ("Evening/ada.korvex", Level("Ada", """, "songFilename": "song.ogg", "pitch": 110"""));
        evening.Add(("Evening/zoe.korvex", Level("Zoe")));
        string second = Package("second.zip", [.. evening]);
        // The second round repeats the same package and must not create ada1 or zoe0.
        for (int i = 0; i < 2; i++) Import(second);
        Assert.Equal("ada ada0 ben ben11 mira old World zoe", string.Join(' ', Shown.Split(' ').Order(StringComparer.InvariantCultureIgnoreCase)));

        // Files are sorted within each level, and the levels stay in the order of the arguments.
        string FilesOf(params string[] levels) => string.Join(' ', levels.SelectMany(level =>
            Directory.GetFiles(Path.Combine(Worlds, level), "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(Worlds, file).Replace('\\', '/')).Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void A_package_is_imported_even_if_a_folder_without_a_main_level_has_its_name()
    {
        // The folder holds beach.korvex but no main.korvex, so it doesn't count as the imported
        // world although its name and text fit.
        Directory.CreateDirectory(Path.Combine(Worlds, "beach"));
        File.WriteAllText(Path.Combine(Worlds, "beach/beach.korvex"), Level("beach"));
        string package = Package("beach.zip", ("beach.korvex", Level("beach")));
        // The first round has to use beach0. The second must recognize that copy, or beach1 would
        // appear as well.
        for (int i = 0; i < 2; i++) Assert.Null(scnCLS.UnpackZip(package));
        Assert.Equal(["beach", "beach0"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order());
    }

    [Theory]
    [InlineData("la", null)]
    [InlineData("lo", "cls.alreadyThere")]
    public void Importing_an_existing_level_again_is_only_reported_if_the_package_differs(string song, string? trouble)
    {
        Assert.Null(scnCLS.UnpackZip(Package("rain.zip", ("main.korvex", Level("Rain")), ("who?.ogg", "la"))));
        // Both packages must be called rain.zip to get the same folder name, so the second one
        // needs another directory.
        Directory.CreateDirectory(Path.Combine(Folder, "stick"));
        string again = Package("stick/rain.zip",
            ("rain/main.korvex", Level("Rain")), ("rain/who?.ogg", song), ("__MACOSX/rain/._main.korvex", "x"));
        // The extra "rain" folder and the __MACOSX entry don't count as differences. With "la" the
        // contents match and nothing is reported; with "lo" the song differs.
        Assert.Equal(trouble, scnCLS.UnpackZip(again));
    }

    [Fact]
    public void Only_the_selected_level_is_deleted_and_only_after_confirmation()
    {
        AddLevel("a");
        AddLevel("b");
        Open();
        // No level matches, so nothing is selected and the delete key has no target.
        Browser.SearchLevels("nothing has this name", alsoSelect: true);
        Tap(KeyCode.Delete);
        Assert.Equal(2, Directory.GetDirectories(Worlds).Length);

        Browser.SearchLevels("a", alsoSelect: true);
        // Repeated presses must not confirm the question. Return then picks the preselected
        // answer, which keeps the level.
        for (int i = 0; i < 3; i++) Tap(KeyCode.Delete);
        Tap(KeyCode.Return);
        Tap(KeyCode.Delete);
        Tap(KeyCode.Escape);
        // Escape has answered the question and must not open the pause menu as well.
        Assert.Equal((2, false), (Directory.GetDirectories(Worlds).Length, Controller.paused));
        Tap(KeyCode.Delete);
        // Confirming takes a deliberate move to the other answer first.
        Tap(KeyCode.LeftArrow);
        Tap(KeyCode.Return);
        Assert.Equal([Path.Combine(Worlds, "b")], Directory.GetDirectories(Worlds));
        // The entrance tile is switched off, so the deleted level can't be entered any more.
        Assert.Equal((true, false), (Browser.levelDeleted, Browser.entranceTile.Object.IsActive));
    }

    [Fact]
    public void A_level_can_be_imported_again_right_after_it_was_deleted()
    {
        AddLevel("a");
        AddLevel("b");
        Open();
        Browser.SearchLevels("a", alsoSelect: true);
        foreach (KeyCode key in new[] { KeyCode.Delete, KeyCode.LeftArrow, KeyCode.Return }) Tap(key);
        Assert.True(Browser.levelDeleted);
        // The package has the name of the level just deleted, so the import must not be confused
        // by what the browser still remembers of it.
        Host.AnswerDialog(Package("a.korvexzip", ("main.korvex", Level("a"))));
        Browser.BrowseZip();
        Frames(5);
        Settle();
        Assert.Equal(("a b", "a"), (Shown, Browser.levelToSelect));
    }

    [Fact]
    public void A_folder_that_was_replaced_since_it_was_listed_is_not_deleted()
    {
        foreach (string key in new[] { "Garden", "Lake", "Lake final" }) AddLevel(key);
        // Gives Lake a clearly different time from "Lake final", which takes over its folder name
        // below. Files written in quick succession might otherwise have equal times.
        File.SetLastWriteTimeUtc(Path.Combine(Worlds, "Lake/main.korvex"), new DateTime(2020, 1, 1));
        Open();
        // Renamed behind the browser's back: the list still has "Garden", but the folder is gone.
        Directory.Move(Path.Combine(Worlds, "Garden"), Path.Combine(Worlds, "Garden 1.2"));
        Delete("Garden");
        Assert.Contains(World.FindAll<Text>(),
            static text => text.Content == "\"Garden\" could not be deleted. The folder is no longer there.");
        // Now the path "Lake" exists again but holds another level than the listed one. Going by
        // the path alone would delete the wrong files.
        Directory.Move(Path.Combine(Worlds, "Lake"), Path.Combine(Worlds, "Lake old"));
        Directory.Move(Path.Combine(Worlds, "Lake final"), Path.Combine(Worlds, "Lake"));
        Delete("Lake");
        Settle();
        // Instead of deleting, the browser has listed the folders anew and selected the level that
        // is in "Lake" now.
        Assert.Equal(("Garden 1.2 Lake old Lake", "Lake"), (Shown, Browser.levelToSelect));
        // The list matches the disk again, so this time the deletion goes through.
        Delete("Lake");
        Assert.Equal(["Garden 1.2", "Lake old"], Directory.GetDirectories(Worlds).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Refreshing_the_list_closes_an_open_panel_and_shows_the_selected_level()
    {
        AddLevel("a");
        Open();
        Browser.optionsPanels.ToggleRightPanel();
        Refresh();
        // With the panel closed, the level's information is fully opaque again and the controls
        // react.
        Assert.Equal((1, true), (Browser.levelInfoCanvasGroup.Alpha, Controller.responsive));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 1040)]
    public void The_pause_button_does_not_cover_the_round_preview_of_the_selected_level(int width, int height)
    {
        // The size is set before the browser opens, so the scene is laid out for it from the
        // start.
        Window.SetSize(width, height);
        AddLevel("a");
        Open();
        RectTransform button = QuorBase.uiController.pauseButton.Object.RectTransform;
        Vector3 top = World.Find<PortalQuad>()!.meshRenderer.Bounds.Max;
        // The lower edge of the button must be above the top of the preview. Only the preview
        // needs projecting by the camera, as the button's coordinates are already comparable with
        // screen positions.
        Assert.True(button.ToWorld(new Vector3(button.Min, 0)).Y > Browser.camera.camobj.WorldToScreen(top).Y);
    }

    [Fact]
    public void A_new_level_without_a_title_does_not_inherit_the_results_of_a_deleted_one()
    {
        AddLevel("level", text: Level(""));
        AddLevel("b");
        Open();
        // The hashes have to be read now, since the entries are gone from the list after the
        // deletion.
        string hash = Browser.loadedLevels["level"].Hash, other = Browser.loadedLevels["b"].Hash;
        Persistence.SetCustomWorldCompletion(hash, 1);
        Persistence.SetCustomWorldCompletion(other, 1);
        foreach (string key in new[] { "level", "b" }) Delete(key);
        AddLevel("level", text: Level(""));
        Refresh();
        Assert.Equal("level", Shown);
        // Deleting the level without a title clears its result, while the level with a title keeps
        // its own for a later import.
        Assert.Equal((0, 1), (Persistence.GetCustomWorldCompletion(hash), Persistence.GetCustomWorldCompletion(other)));
    }

    [Fact]
    public void A_song_split_into_several_levels_counts_as_won_after_the_last_one()
    {
        AddLevel("split");
        // sub1 has the title of the main level, so it counts as part of the same song. sub2 has
        // its own title and therefore a result of its own.
        File.WriteAllText(Path.Combine(Worlds, "split/sub1.korvex"), Level("split"));
        File.WriteAllText(Path.Combine(Worlds, "split/sub2.korvex"), Level("own name"));
        Open();
        string hash = Browser.loadedLevels["split"].Hash;
        Browser.EnterLevel();
        var won = new List<float>();
        foreach (string level in new[] { "sub1", "sub2", "main" })
        {
            RunUntil(() => scnGame.instance.OrNull() is { isLoading: false } game && game.levelPath!.EndsWith(level + ".korvex"));
            // Read before landing on the portal, while this level is certainly the current one.
            string own = scnGame.instance.resultsKey;
            Controller.OnLandOnPortal(Portal.EndOfLevel, null);
            won.AddRange(Persistence.GetCustomWorldCompletion(hash), Persistence.GetCustomWorldCompletion(own));
            Controller.PortalTravelAction(Portal.EndOfLevel);
        }
        // Two values per level, the world's result and the level's own: 0, 0 after sub1, then 0, 1
        // after sub2, which counts for itself at once, and 1, 1 after the main level.
        Assert.Equal([0, 0, 0, 1, 1, 1], won);
    }

    [Fact]
    public void The_browser_reopens_with_the_same_level_selected_and_speed_trials_still_on()
    {
        foreach (string key in new[] { "a", "b", "c", "d" }) AddLevel(key);
        Open();
        Browser.optionsPanels.ToggleSpeedTrial();
        // "d" is picked explicitly, so a browser that forgot the selection and fell back to a
        // default would be noticed.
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
            // Practice mode changes how the level is played, and leaving the level from it must
            // not switch off the browser's speed trial.
            Controller.SetPracticeMode(true);
            Frames(120);
            Controller.QuitToMainMenu();
        });
        Settle();
        Frames(60);
        // "d" has been remembered through all the restarts. Refreshing from the pause menu must
        // keep the present choice, "a", and not return to "d".
        Browser.SelectLevel(Browser.loadedLevelTiles["a"], snap: true);
        Tap(KeyCode.Escape);
        Frames(60);
        Controller.pauseMenu!.buttonDictionary[PauseMenu.ButtonType.Refresh].Select();
        Frames(60);
        Settle();
        Assert.Equal("a", Browser.levelToSelect);

        void Check(Action leave)
        {
            // The old browser can still exist for some frames after leaving, so the loop below
            // waits for a different instance and not just for any.
            scnCLS before = Browser;
            leave();
            while (!scnCLS.instance.Exists() || scnCLS.instance == before) Host.RunFrame();
            RunUntil(static () => Browser.levelToSelect != null);
            Assert.Equal(("d", true), (Browser.levelToSelect, Browser.optionsPanels.speedTrial));
        }
    }

    [Fact]
    public void After_a_cancelled_deletion_the_same_entry_of_the_panel_asks_again()
    {
        AddLevel("a");
        Open();
        // Right opens the panel, two steps down reach the entry for deleting, Return asks and
        // Escape cancels.
        foreach (KeyCode key in new[] { KeyCode.RightArrow, KeyCode.DownArrow, KeyCode.DownArrow, KeyCode.Return, KeyCode.Escape }) Tap(key);
        Frames(10);
        Assert.Single(Directory.GetDirectories(Worlds));
        // No arrow key comes before this Return, so it works only if the cancelled question left
        // the entry selected.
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
        // A level was selected, so the key did have a target and was refused.
        Assert.NotNull(Browser.levelToSelect);
        Assert.False(Browser.levelDeleted);
    }

    /// <summary>The panels open under the pointer.</summary>
    [Fact]
    public void A_double_click_opens_a_panel_without_choosing_an_entry_in_it()
    {
        AddLevel("a");
        Open();
        OptionsPanelsCLS options = Browser.optionsPanels;
        Click(Browser.levelButtons);
        Frames(10);
        // The pointer hasn't moved since the click, so this second press lands on whatever the
        // panel has put there. A chosen entry could open a popup.
        Tap(KeyCode.Mouse0);
        Assert.Equal((true, false), (options.showingRightPanel, Popup.IsAnyHandlingKeys));
        Tap(KeyCode.Escape);
        Frames(30);

        Click(options.searchButtonText.RectTransform);
        Frames(10);
        Tap(KeyCode.Mouse0);
        // The text reaches the search only if the second click left the field in editing. The
        // unchanged sorting method shows that no entry beneath the pointer was chosen.
        Host.TypeText("a");
        Host.RunFrame();
        Assert.Equal(("a", OptionsPanelsCLS.OptionName.Difficulty), (Browser.searchParameter, options.sortingMethod));
        Tap(KeyCode.Return);
        Frames(30);
        Assert.False(options.showingAnyPanel);

        // A second click beside the panel isn't a double click, and closes the panel.
        Click(options.searchButtonText.RectTransform);
        Frames(10);
        Host.MovePointer(new Vector2(900, 400));
        Tap(KeyCode.Mouse0);
        Frames(10);
        Assert.False(options.showingAnyPanel || TextField.IsAnyEditing);
    }

    [Fact]
    public void Only_the_OK_button_closes_the_introduction()
    {
        // While this is false, the introduction appears when the browser opens.
        Persistence.displayedCLSIntro = false;
        AddLevel("a");
        Open();
        // A click on another part of the introduction must neither hide it nor mark it as seen.
        Click(Browser.introContainer.Get<IntroCLS>()!.leftOption.RectTransform);
        Frames(60);
        Assert.Equal((true, false), (Browser.introContainer.IsActive, Persistence.displayedCLSIntro));
        Tap(KeyCode.RightArrow);
        Assert.False(Browser.optionsPanels.showingAnyPanel);
        Tap(KeyCode.Escape);
        Assert.True(Controller.paused);
        // Space closes the pause menu here. The same press must not also reach the OK button
        // behind it.
        Tap(KeyCode.Space);
        Frames(60);
        Assert.Equal((false, true, false), (Controller.paused, Browser.introContainer.IsActive, Persistence.displayedCLSIntro));
        // With no level left, the import button takes the focus, even with the introduction still
        // open. The click on OK has to work in that state too.
        Directory.Delete(Path.Combine(Worlds, "a"), recursive: true);
        Refresh();
        Tap(KeyCode.RightArrow);
        Assert.True(Browser.emptyListImportButton.IsFocused);
        Click(Browser.btnIntroOk.Object.RectTransform);
        Frames(60);
        Assert.Equal((false, true), (Browser.introContainer.IsActive, Persistence.displayedCLSIntro));
    }

    [Fact]
    public void The_introduction_does_not_come_back_after_it_was_closed_with_a_key()
    {
        Persistence.displayedCLSIntro = false;
        Open(ownLevels: false);
        Assert.True(Browser.introContainer.IsActive);
        // Unlike in the test above, no pause menu is open, so the key reaches the introduction.
        Tap(KeyCode.Space);
        Frames(60);
        Assert.False(Browser.introContainer.IsActive);
        scnCLS before = Browser;
        Scenes.Load(GCNS.sceneCustomLevelSelect);
        // The old instance may outlive the call, and checking it would prove nothing about the
        // reopened browser.
        RunUntil(() => Browser != before && Browser.Exists());
        Frames(60);
        Assert.False(Browser.introContainer.IsActive);
    }

    [Fact]
    public void The_cancel_key_closes_a_panel_and_only_then_pauses()
    {
        AddLevel("a");
        Open();
        Tap(KeyCode.LeftArrow);
        Assert.True(Browser.optionsPanels.showingLeftPanel);
        Tap(KeyCode.Escape);
        // One press does one thing: it closes the panel and isn't passed on to the pause menu. The
        // next press, with no panel open, pauses.
        Assert.False(Browser.optionsPanels.showingAnyPanel || Controller.paused);
        Frames(20);
        Tap(KeyCode.Escape);
        Assert.True(Controller.paused);
    }
}
