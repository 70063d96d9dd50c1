using System.Text;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class SaveFileTests : SaveTest
{
    [Fact]
    public void Every_kind_of_value_comes_back()
    {
        Restart();
        Persistence.generalPrefs.SetFloat("small", 1e-5f);
        Persistence.generalPrefs.SetFloat("whole", 2);
        Persistence.generalPrefs.SetString("text", "\"Ünï\\\n😀");
        Persistence.generalPrefs.SetList("list", [1, true, null, "a", new Dictionary<string, object?> { ["b"] = 0.5f }]);
        Persistence.customPrefs.SetInt("CustomWorld_x_Attempts", int.MaxValue);
        Persistence.visualOffset = 0.25f;
        Persistence.musicVolume = 7;
        Persistence.Save(instant: true);
        Restart();

        PlayerPrefsJson general = Persistence.generalPrefs;
        Assert.Equal((1e-5f, 2f, "\"Ünï\\\n😀"),
            (general.GetFloat("small"), general.GetFloat("whole"), general.GetString("text")));
        Assert.Equal([1, true, null, "a"], general.GetList("list")!.Take(4));
        Assert.Equal(int.MaxValue, Persistence.GetCustomWorldAttempts("x"));
        Assert.Equal((0.25f, 7), (Persistence.visualOffset, Persistence.musicVolume));
        Assert.DoesNotContain("musicVolume", File.ReadAllText(General));
        Assert.Equal([0xEF, 0xBB, 0xBF], File.ReadAllBytes(General).Take(3));
    }

    public static TheoryData<string> Damages =>
        ["", "{", "not json at all, but long", "[1,2,3,4,5,6,7]", "{\"version\":138,\"percentCompletion00\":1",
            "\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0", "{\"version\":138,\"perc\0\0\0\0\0\0\0\0\":[]}"];

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_file_gives_way_to_its_backup(string damaged)
    {
        Restart();
        Persistence.SetPercentCompletion(0, 1);
        Persistence.SetCustomWorldCompletion("x", 0.5f);
        Persistence.Save(instant: true);
        Restart();
        File.WriteAllText(General, damaged);
        File.WriteAllText(Custom + ".old", damaged);

        Restart();
        Assert.Equal(1, Persistence.GetPercentCompletion(0));
        Assert.Equal(0.5f, Persistence.GetCustomWorldCompletion("x"));
        Assert.Equal(damaged, File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "corrupted_data_*.sav"))));
        Persistence.Save(instant: true);
        Restart();
        Assert.Equal(1, Persistence.GetPercentCompletion(0));
    }

    [Fact]
    public void With_both_copies_damaged_the_game_starts_anew_and_keeps_them()
    {
        File.WriteAllText(General, "damaged main copy");
        File.WriteAllText(General + ".old", "damaged backup");
        File.WriteAllText(Custom, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        Restart();
        Assert.Equal(0, Persistence.GetPercentCompletion(0));
        Assert.Equal(1, Persistence.GetCustomWorldCompletion("x"));
        Assert.Equal(2, Directory.GetFiles(Folder, "corrupted_data_*").Length);
    }

    [Fact]
    public void Swapped_files_are_sorted_out()
    {
        File.WriteAllText(General, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        File.WriteAllText(Custom, "{\"version\":138,\"percentCompletion00\":1}");
        Restart();
        Assert.Equal((1, 1), (Persistence.GetPercentCompletion(0), Persistence.GetCustomWorldCompletion("x")));
    }

    /// <summary>Who plays the level before the result is found would replace it by a worse one.</summary>
    [Fact]
    public void A_save_from_before_there_were_two_files_counts_from_the_first_start()
    {
        File.WriteAllText(General, "{\"version\":138,\"CustomWorld_x_Completion\":1,\"perfectsOnlyMode\":true}");
        Restart();
        Assert.Equal((1, HitMarginLimit.PerfectsOnly),
            (Persistence.GetCustomWorldCompletion("x"), Persistence.hitMarginLimit));
        Assert.Contains("CustomWorld_x", File.ReadAllText(Custom));
    }

    /// <summary>A full disk or the program's end between the two writes must not cost a result.</summary>
    [Fact]
    public void A_result_leaves_its_old_file_only_once_the_new_one_holds_it()
    {
        const string Result = "\"CustomWorld_x_Completion\":1";
        File.WriteAllText(General, $"{{\"version\":138,{Result}}}");
        File.WriteAllText(Custom + ".old", "{\"version\":138}");
        Directory.CreateDirectory(Custom);
        Restart();
        Assert.Equal(1, Persistence.GetCustomWorldCompletion("x"));
        Persistence.Save(instant: true);
        Assert.Contains(Result, File.ReadAllText(General));

        Directory.Delete(Custom);
        Restart();
        Assert.Contains(Result, File.ReadAllText(Custom));
        Assert.Equal(1, Persistence.GetCustomWorldCompletion("x"));
    }

    [Theory]
    [InlineData(false, false, 0.7f, 3)]
    [InlineData(true, false, 1, 9)]
    [InlineData(true, true, 0.7f, 3)]
    public void A_second_running_copy_saves_once_the_first_has_ended_unless_that_has_saved_more(
        bool hasEnded, bool hasSavedMore, float completion, int volume)
    {
        Restart();
        Persistence.SetPercentCompletion(0, 0.5f);
        Persistence.musicVolume = 3;
        Persistence.Save(instant: true);
        string upToDate = File.ReadAllText(General);
        File.WriteAllText(General, upToDate.Replace($":{GCNS.releaseNumber}", $":{GCNS.releaseNumber - 1}"));
        using (new FileStream(Path.Combine(Folder, "running.lock"), FileMode.Create, FileAccess.Write, FileShare.None))
        {
            RunningCopy.Begin();
            Restart();
            Frames(9);
            Assert.Equal((0.5f, 3), (Persistence.GetPercentCompletion(0), Persistence.musicVolume));
            foreach (float reached in new[] { 0.7f, 1 })
            {
                Persistence.SetPercentCompletion(0, reached);
                Persistence.Save(instant: true);
            }
            Persistence.musicVolume = 9;
            Persistence.Save(instant: true);
            // The first one leaves an older save as this version writes it, and has come as far as this one was in between.
            File.WriteAllText(General, upToDate.Replace(":0.5", ":0.7"));
            if (hasSavedMore) File.WriteAllText(Custom, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        }
        if (hasEnded) Persistence.Save(instant: true);
        RunningCopy.Begin();
        Restart();
        Assert.Equal((completion, volume), (Persistence.GetPercentCompletion(0), Persistence.musicVolume));
        Assert.Equal(hasSavedMore ? 1 : 0, Persistence.GetCustomWorldCompletion("x"));
    }

    /// <summary>What cannot be opened for writing would be taken for a folder where nobody saves.</summary>
    [Fact]
    public void The_sign_of_a_running_copy_loses_its_write_protection()
    {
        string sign = Path.Combine(Folder, "running.lock");
        File.WriteAllText(sign, "");
        File.SetAttributes(sign, FileAttributes.ReadOnly);
        RunningCopy.Begin();
        Assert.False(new FileInfo(sign).IsReadOnly);
    }

    [Fact]
    public void Damaged_preferences_are_put_aside()
    {
        File.WriteAllText(Path.Combine(Folder, "preferences.json"), "{\"musicVolume\":");
        Restart();
        Persistence.musicVolume = 4;
        Persistence.Save(instant: true);
        Restart();
        Assert.Equal(4, Persistence.musicVolume);
        string aside = Assert.Single(Directory.GetFiles(Folder, "corrupted_preferences_*.json"));
        Assert.Equal("{\"musicVolume\":", File.ReadAllText(aside));
    }

    [Fact]
    public void A_file_that_could_not_be_read_is_never_replaced()
    {
        File.WriteAllText(Custom, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        using (new FileStream(Custom, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Restart();
            Persistence.SetCustomWorldCompletion("y", 1);
        }
        Persistence.Save(instant: true);
        Assert.Contains("CustomWorld_x", File.ReadAllText(Custom));
        Assert.True(File.Exists(General));
    }

    [Fact]
    public void A_failing_save_is_told_once_and_tried_again()
    {
        Restart();
        Persistence.SetPercentCompletion(0, 0.5f);
        Directory.CreateDirectory(General);
        Persistence.Save(instant: true);
        Persistence.Save(instant: true);
        Assert.Equal(2, Logged.Count(static text => text.StartsWith("The save files could not be", StringComparison.Ordinal)));
        Assert.False(File.Exists(General));

        Directory.Delete(General);
        Persistence.Save(instant: true);
        Restart();
        Assert.Equal(0.5f, Persistence.GetPercentCompletion(0));
    }

    [Fact]
    public void When_all_files_fail_together_the_reason_is_told_as_for_one()
    {
        Restart();
        var failed = Task.FromException(new IOException("No room"));
        Persistence.NoteOutcome(Task.WhenAll(failed, failed));
        Assert.Contains("The save files could not be read or written: No room", Logged);
    }

    [Fact]
    public void A_burst_of_requests_writes_once_after_half_a_second_of_quiet()
    {
        Restart();
        Persistence.Save(instant: true);
        DateTime before = File.GetLastWriteTimeUtc(General);
        Persistence.kaboomClears = 1;
        Frames(3);
        Persistence.kaboomClears = 2;
        Frames(4);
        Assert.Equal(before, File.GetLastWriteTimeUtc(General));
        Frames(2);
        Assert.True(SpinWait.SpinUntil(() => File.ReadAllText(General, Encoding.UTF8).Contains("\"kaboomClears\":2"), 5000));
    }

    /// <summary>As a run does, and whatever else is going on.</summary>
    [Fact]
    public void What_is_handed_over_at_the_program_s_end_is_saved()
    {
        Restart();
        Persistence.Save();
        Application.Quitting += HandOver;
        Application.End();
        Application.Quitting -= HandOver;
        Restart();
        Assert.Equal("1-3", Persistence.savedCurrentLevel);

        static void HandOver() => Persistence.savedCurrentLevel = "1-3";
    }

    [Fact]
    public void An_empty_store_leaves_the_file_alone()
    {
        File.WriteAllText(General, "{\"version\":138}");
        new PlayerPrefsJson(SaveFileType.General).Save();
        Assert.Equal("{\"version\":138}", File.ReadAllText(General));
        Assert.Contains("PlayerPrefsJson: 'dict' is empty", Logged);
    }
}
