/*
 * Checks the rules for single saved values: how old or damaged entries are converted, which limits
 * and defaults apply, and which result wins when a cloud copy is merged. Tests about files write
 * them before Restart, and the others work directly on the static state of Persistence, which
 * SaveTest unloads before each test. Values are compared through the properties of Persistence or,
 * where the stored form matters, by key through generalPrefs. One test guards the keys and world
 * numbers themselves, because existing saves can only be read with them.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class SavedValueTests : SaveTest
{
    /// <summary>
    /// Each row gives a file, a key and the value expected after loading. The version decides what
    /// is believed: currentLevel is reset in version 30 but kept in 60, and unlockedXtra counts
    /// from 48 on, not in 47. A value of the wrong type falls back to the default, as with
    /// currentLevel 5. Old keys move to new ones, so perfectsOnlyMode true becomes hitMarginLimit
    /// 1.
    /// </summary>
    public static TheoryData<string, string, object?> OldSaves => new()
    {
        { "{\"version\":30,\"currentLevel\":\"1-1\"}", "currentLevel", "0-0" },
        { "{\"version\":60,\"currentLevel\":\"1-1\"}", "currentLevel", "1-1" },
        { "{\"version\":60,\"currentLevel\":5}", "currentLevel", "0-0" },
        { "{\"version\":47,\"unlockedXtra\":true}", "unlockedXtra", false },
        { "{\"version\":48,\"unlockedXtra\":true}", "unlockedXtra", true },
        { "{\"version\":60,\"skipIntroAfterFirstTry\":false}", "skipIntro", 0 },
        { "{\"version\":60,\"perfectsOnlyMode\":true}", "hitMarginLimit", 1 },
        { "{\"version\":60,\"faceRed\":\"True\"}", "faceRed", true },
        { "{\"version\":60,\"skipIntro\":2}", "version", 138 },
    };

    [Theory, MemberData(nameof(OldSaves))]
    public void Old_saves_are_brought_up_to_date(string file, string key, object? value)
    {
        File.WriteAllText(General, file);
        File.WriteAllText(Custom, "{\"version\":60}");
        Restart();
        // Reading as object? returns the value as it is stored, so the text True must really have
        // become a bool.
        Assert.Equal(value, Persistence.generalPrefs.Get<object?>(key, null));
    }

    /// <summary>
    /// Other programs may also rewrite saves. The game is started twice, because the second start replaces the backup.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("\"version\":\"new\",")]
    [InlineData("\"version\":\"138\",")]
    [InlineData("\"version\":138.0,")]
    [InlineData("\"version\":null,")]
    public void Results_are_kept_if_another_program_has_damaged_the_version_number(string version)
    {
        int xtra = GCNS.worldData[GCNS.allWorlds.First(QelUtils.IsXtra)].index;
        Restart();
        Persistence.CompleteWorld(xtra);
        Persistence.savedCurrentLevel = "1-3";
        Persistence.Save(instant: true);
        // Renames the real version entry to x and puts the damaged one in front. The range [1..]
        // drops the file's own opening brace, which is added again at the start, and ReadAllText
        // has already removed the byte order mark. In the first row the text is empty, so the file
        // has no version at all.
        File.WriteAllText(General, "{" + version + File.ReadAllText(General).Replace("\"version\":138", "\"x\":1")[1..]);
        for (int start = 0; start < 2; start++)
        {
            Restart();
            Assert.Equal((1f, "1-3"), (Persistence.GetPercentCompletion(xtra), Persistence.savedCurrentLevel));
            Persistence.Save(instant: true);
        }
    }

    /// <summary>Players' saves use these keys and numbers. New ones needn't be added here.</summary>
    [Fact]
    public void The_keys_of_saved_values_and_the_numbers_of_worlds_do_not_change()
    {
        const string keys = """
            percentCompletion* bestPercentAccuracy* bestPercentXAccuracy* isHighestPossibleAcc* bestSpeedMultiplier*
            worldAttempts* worldAttemptsWithoutNewBest* tutorialProgress* CustomWorld_*_Completion CustomWorld_*_Accuracy
            CustomWorld_*_XAccuracy CustomWorld_*_isHighestPossibleAcc CustomWorld_*_SpeedTrial CustomWorld_*_Attempts
            CustomWorld_*_MinDeaths CustomWorld_*_PlayIndex CLSTotalPlays currentLevel maxlevel passedTutorial
            playedFirst5WorldsCutscene keyPlayedWorld6Cutscene unlockedXtra unlockedXC unlockedXH unlockedXR unlockedJolv
            dlcStoryProgress dlcEXProgress dlcMedals* dlcT5Time banishmentPuzzleComplete kaboomClears kaboomDeaths unsavedBackup
            unsavedLevel levelsFolder savesFolder offset_v
            """;
        // The star is a part of the key as SavedValue.All lists it, not a pattern, since Except
        // compares whole strings.
        string lost = string.Join(", ", NamesIn(keys).Except(SavedValue.All.Select(static value => value.Key)));
        Assert.True(lost == "", $"Players lose what they have saved as {lost}: please give it its old key again");

        (int, string)[] worlds =
        [
            (0, "1 2 3 4 5 6 B 7 8 9 10 11 12 XF XC XH XR PA XN XO ML MO RJ XM XS XI XT MN"),
            (101, "T1 T1EX T2 T2EX T3 T3EX T4 T4EX T5 TP"),
            (1000, "1J 2J 3J"),
        ];
        // A world's number is the first number of its row plus its place: B is seventh in the
        // first row and has index 6, and T1EX has 102. Inserting or moving a name within a row
        // would shift all that follow.
        foreach ((int first, string row) in worlds)
            foreach ((int place, string world) in NamesIn(row).Index())
                Assert.True(GCNS.worldData.GetValueOrDefault(world)?.index == first + place,
                    $"Results of world {world} are saved under index {first + place}: please give it back in LevelMetadata.json");

        // A null separator splits at any white space, so the line breaks in the list of keys work
        // like spaces.
        static string[] NamesIn(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
    }

    [Fact]
    public void Damaged_entries_of_a_save_are_ignored_or_corrected()
    {
        // Each entry is judged alone. The number 7 and the preset with a text as offset are
        // dropped while the third preset stays, and only Twirl remains of the events. The
        // unreadable colour becomes the default red, and difficulty 7 becomes Strict.
        File.WriteAllText(General, """
            {"version":138,"calibrationPresets":[7,{"inputOffset":"x"},{"outputType":"Wired","deviceName":"*","inputOffset":35}],
            "editorFavoriteEvents":["Twirl",3,"Gone"],"colorRed":"nonsense","defaultDifficulty":7}
            """);
        Restart();
        CalibrationPreset preset = Assert.Single(scrConductor.userPresets);
        Assert.Equal((AudioOutputType.Wired, 35, true), (preset.outputType, preset.inputOffset, preset.confident));
        Assert.Equal([LevelEventType.Twirl], Persistence.favoriteEditorEvents);
        Assert.Equal(new Color(1, 0, 0), Persistence.GetPlayerColor(red: true));
        Assert.Equal(Difficulty.Strict, Persistence.GetDefaultDifficulty());
    }

    [Theory]
    [InlineData(-3, 0)]
    [InlineData(40, 10)]
    public void The_volume_ranges_from_silence_to_ten_steps_even_if_the_saved_number_does_not(int saved, int volume)
    {
        Persistence.musicVolume = saved;
        Assert.Equal(volume, Persistence.musicVolume);
    }

    [Fact]
    public void Special_planet_colours_are_saved_by_name()
    {
        // Gold is saved as a word and turned back into goldColor on reading, whereas an ordinary
        // colour is saved as six hexadecimal digits.
        Persistence.SetPlayerColor(PlanetRenderer.goldColor, red: true);
        Persistence.SetPlayerColor(Color.Hex("12AB34"), red: false);
        Assert.Equal(("gold", "12AB34"),
            (Persistence.generalPrefs.GetString("colorRed"), Persistence.generalPrefs.GetString("colorBlue")));
        Assert.Equal(PlanetRenderer.goldColor, Persistence.GetPlayerColor(red: true));
    }

    [Fact]
    public void The_stage_of_overall_progress_depends_on_the_results()
    {
        // A save without results gives -1, not 0, so callers can't use the stage as an index
        // unchecked.
        Assert.Equal(-1, Persistence.GetOverallProgressStage());
        for (int world = 0; world < 5; world++) Persistence.CompleteWorld(world);
        Assert.Equal(3, Persistence.GetOverallProgressStage());
        Persistence.CompleteWorld(5);
        Assert.Equal(6, Persistence.GetOverallProgressStage());
        // World 5 alone raised the stage from 3 to 6. Speed trials and golden results in the first
        // six worlds add one more step, and only the bonus world leads on to 10.
        for (int world = 0; world < 6; world++) Persistence.CompleteWorld(world, includingSpeedTrials: true, golden: true);
        Assert.Equal(7, Persistence.GetOverallProgressStage());
        Persistence.CompleteWorld(Persistence.bonusWorldIndex, golden: true);
        Assert.Equal(10, Persistence.GetOverallProgressStage());
        // A single world without its best accuracy takes the stage from 10 to 9. It is worked out
        // from the present results and can go down again.
        Persistence.SetIsHighestPossibleAcc(2, false);
        Assert.Equal(9, Persistence.GetOverallProgressStage());
    }

    [Fact]
    public void Playing_an_earlier_level_does_not_lower_the_highest_one_reached()
    {
        Persistence.SaveMaxLevel(12);
        // Clears only the copy in memory. SaveMaxLevel(1) must then find the saved 12, keep it and
        // put it back into GCS.maxLevel.
        GCS.maxLevel = 0;
        Persistence.SaveMaxLevel(1);
        Assert.Equal((12, 12), (Persistence.savedMaxLevel.Value, GCS.maxLevel));
    }

    [Fact]
    public void Erasing_progress_also_resets_planet_colours_but_keeps_the_volume_and_mini_game_results()
    {
        Restart();
        Persistence.globalVolume = 4;
        Persistence.kaboomClears = 3;
        Persistence.savedCurrentLevel = "1-3";
        Persistence.CompleteWorld(0);
        Persistence.SetPlayerColor(Color.White, red: true);
        Persistence.SetSavedProgress(new() { ["level"] = "1-X" });
        Persistence.t5BestTime = 30;
        // This flag lives in GCS rather than in a saved value, so ClearData has to reset it as
        // well.
        GCS.seenCutscene2_1a = true;
        Persistence.ClearData();
        Assert.False(GCS.seenCutscene2_1a);
        Assert.Equal((4, 3, "0-0", 0f),
            (Persistence.globalVolume, Persistence.kaboomClears, Persistence.savedCurrentLevel,
            Persistence.GetPercentCompletion(0)));
        // Red and 60 are the values of an untouched save, so the best time goes from 30 back to
        // its start and isn't set to 0.
        Assert.Equal((new Color(1, 0, 0), 0, 60f),
            (Persistence.GetPlayerColor(red: true), Persistence.GetSavedProgress().Count, Persistence.t5BestTime));
    }

    [Fact]
    public void Merging_a_cloud_save_keeps_the_better_results()
    {
        // The local accuracy of 0.95 must win over 0.9 from the cloud. The 12 attempts are taken
        // over because there are none here, and for the time the smaller number is better, so 41.5
        // replaces the initial 60.
        Persistence.SetBestPercentAccuracy(0, 0.95f);
        Persistence.holdBehavior = HoldBehavior.CanHitEnd;
        var cloud = new PlayerPrefsJson(SaveFileType.General, new()
        {
            ["version"] = 138, ["bestPercentAccuracy00"] = 0.9f, ["worldAttempts00"] = 12, ["dlcT5Time"] = 41.5f,
            ["hitErrorMeterSize"] = 2,
        });
        Assert.True(Persistence.IsCompatibleWithCloud(cloud));
        Persistence.CheckWithCloud(cloud, firstTime: true);
        Assert.Equal((0.95f, 12, 41.5f),
            (Persistence.GetBestPercentAccuracy(0), Persistence.GetWorldAttempts(0), Persistence.t5BestTime));
        Assert.Equal((ErrorMeterSize.Normal, HoldBehavior.CanHitEnd), (Persistence.hitErrorMeterSize, Persistence.holdBehavior));
        // A copy that is just one version newer is already refused, so callers should ask
        // IsCompatibleWithCloud before they merge.
        cloud.SetInt("version", 139);
        Assert.False(Persistence.IsCompatibleWithCloud(cloud));
    }
}
