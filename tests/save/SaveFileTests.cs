/*
 * Checks how Persistence writes and reads data.sav and custom_data.sav, called General and Custom
 * here, along with their .old backups and the separate preferences. Tests put files into the
 * folder, call Restart to load them and compare the values, or save values and look at the files.
 * A file that is changed after Restart only counts at the next one. Save with instant: true has
 * finished when it returns, while other requests wait for a delay that Frames lets pass. Damage is
 * simulated with broken text, and failing writes with a directory in the file's place.
 */
using System.Text;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class SaveFileTests : SaveTest
{
    [Fact]
    public void Values_of_every_kind_are_restored_after_a_restart()
    {
        Restart();
        // This number may be written with an exponent and the next one without a fraction. Both
        // have to come back as floats.
        Persistence.generalPrefs.SetFloat("small", 1e-5f);
        Persistence.generalPrefs.SetFloat("whole", 2);
        // The quote, backslash and line break need escaping in JSON, and the emoji is a surrogate
        // pair.
        Persistence.generalPrefs.SetString("text", "\"Ünï\\\n😀");
        Persistence.generalPrefs.SetList("list", [1, true, null, "a", new Dictionary<string, object?> { ["b"] = 0.5f }]);
        // A float can't hold this number exactly and would round it to 2147483648, so a detour
        // through one would show.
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
        // The volume is restored although it isn't in data.sav, because it belongs to the
        // preferences.
        Assert.DoesNotContain("musicVolume", File.ReadAllText(General));
        // These three bytes are the UTF-8 byte order mark.
        Assert.Equal([0xEF, 0xBB, 0xBF], File.ReadAllBytes(General).Take(3));
    }

    /// <summary>
    /// Besides plain text there are an array instead of an object, an object without its closing
    /// brace, and zero characters as a crash can leave them. The last case has its braces in place,
    /// so only the unescaped control characters in a key, which JSON forbids, give it away.
    /// </summary>
    public static TheoryData<string> Damages =>
        ["", "{", "not json at all, but long", "[1,2,3,4,5,6,7]", "{\"version\":138,\"percentCompletion00\":1",
            "\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0", "{\"version\":138,\"perc\0\0\0\0\0\0\0\0\":[]}"];

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_save_file_is_put_aside_and_its_backup_is_used(string damaged)
    {
        Restart();
        Persistence.SetPercentCompletion(0, 1);
        Persistence.SetCustomWorldCompletion("x", 0.5f);
        Persistence.Save(instant: true);
        // This start turns the files just saved into backups. Without it there would be nothing to
        // fall back on below.
        Restart();
        File.WriteAllText(General, damaged);
        // Here only the backup is damaged and custom_data.sav itself is intact. The damaged backup
        // must do no harm, and as the main file is fine, just one file is put aside.
        File.WriteAllText(Custom + ".old", damaged);

        Restart();
        Assert.Equal(1, Persistence.GetPercentCompletion(0));
        Assert.Equal(0.5f, Persistence.GetCustomWorldCompletion("x"));
        Assert.Equal(damaged, File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "corrupted_data_*.sav"))));
        // The values taken from the backup have to get back into the main file as well.
        Persistence.Save(instant: true);
        Restart();
        Assert.Equal(1, Persistence.GetPercentCompletion(0));
    }

    [Fact]
    public void If_a_save_file_and_its_backup_are_damaged_progress_starts_over_but_both_are_kept()
    {
        File.WriteAllText(General, "damaged main copy");
        File.WriteAllText(General + ".old", "damaged backup");
        // The two files are judged separately: this one is intact, so its result counts although
        // everything in the other is lost.
        File.WriteAllText(Custom, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        Restart();
        Assert.Equal(0, Persistence.GetPercentCompletion(0));
        Assert.Equal(1, Persistence.GetCustomWorldCompletion("x"));
        Assert.Equal(2, Directory.GetFiles(Folder, "corrupted_data_*").Length);
    }

    [Fact]
    public void Save_files_with_swapped_names_are_read_correctly()
    {
        // The keys decide where a result belongs, not the name of the file it was found in.
        File.WriteAllText(General, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        File.WriteAllText(Custom, "{\"version\":138,\"percentCompletion00\":1}");
        Restart();
        Assert.Equal((1, 1), (Persistence.GetPercentCompletion(0), Persistence.GetCustomWorldCompletion("x")));
    }

    /// <summary>If an old result were converted later, the player could have replaced it with a worse one by then.</summary>
    [Fact]
    public void A_save_from_before_there_were_two_files_is_converted_on_the_first_start()
    {
        File.WriteAllText(General, "{\"version\":138,\"CustomWorld_x_Completion\":1,\"perfectsOnlyMode\":true}");
        Restart();
        Assert.Equal((1, HitMarginLimit.PerfectsOnly),
            (Persistence.GetCustomWorldCompletion("x"), Persistence.hitMarginLimit));
        // No Save was called, so loading alone must have written the new file.
        Assert.Contains("CustomWorld_x", File.ReadAllText(Custom));
    }

    /// <summary>A result must not be lost if the disk is full or the program ends between the two writes.</summary>
    [Fact]
    public void A_result_is_only_removed_from_the_old_file_once_it_is_in_the_new_one()
    {
        const string Result = "\"CustomWorld_x_Completion\":1";
        File.WriteAllText(General, $"{{\"version\":138,{Result}}}");
        File.WriteAllText(Custom + ".old", "{\"version\":138}");
        // A directory with the file's name makes writing custom_data.sav fail, much like a full
        // disk.
        Directory.CreateDirectory(Custom);
        Restart();
        Assert.Equal(1, Persistence.GetCustomWorldCompletion("x"));
        Persistence.Save(instant: true);
        // The new file still can't be written, so even a later save must keep the result in the
        // old one.
        Assert.Contains(Result, File.ReadAllText(General));

        Directory.Delete(Custom);
        Restart();
        Assert.Contains(Result, File.ReadAllText(Custom));
        Assert.Equal(1, Persistence.GetCustomWorldCompletion("x"));
    }

    /// <summary>
    /// In the first row the second copy never saves after the lock is free, so the first copy's 0.7
    /// and 3 stay. In the second row it saves its own 1 and 9. In the third, custom_data.sav has
    /// gained a result that the second copy doesn't know, so its save is withheld.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0.7f, 3)]
    [InlineData(true, false, 1, 9)]
    [InlineData(true, true, 0.7f, 3)]
    public void A_second_running_copy_only_saves_if_the_first_has_ended_and_would_lose_no_progress(
        bool hasEnded, bool hasSavedMore, float completion, int volume)
    {
        Restart();
        Persistence.SetPercentCompletion(0, 0.5f);
        Persistence.musicVolume = 3;
        Persistence.Save(instant: true);
        string upToDate = File.ReadAllText(General);
        // Lowers the release number by one, so the second copy loads a file that isn't in this
        // version's format yet.
        File.WriteAllText(General, upToDate.Replace($":{GCNS.releaseNumber}", $":{GCNS.releaseNumber - 1}"));
        // Holding running.lock open without sharing makes this stream play the copy that was
        // started first. RunningCopy.Begin then finds the file taken.
        using (new FileStream(Path.Combine(Folder, "running.lock"), FileMode.Create, FileAccess.Write, FileShare.None))
        {
            RunningCopy.Begin();
            Restart();
            Frames(9);
            Assert.Equal((0.5f, 3), (Persistence.GetPercentCompletion(0), Persistence.musicVolume));
            // 0.7 is also what the first copy saves later, so the second copy, having got to 1,
            // loses nothing by replacing that file.
            foreach (float reached in new[] { 0.7f, 1 })
            {
                Persistence.SetPercentCompletion(0, reached);
                Persistence.Save(instant: true);
            }
            Persistence.musicVolume = 9;
            Persistence.Save(instant: true);
            // Simulate a save by the copy that was started first: in this version's format, and with progress that the second
            // copy has also reached in between.
            File.WriteAllText(General, upToDate.Replace(":0.5", ":0.7"));
            if (hasSavedMore) File.WriteAllText(Custom, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        }
        // The lock is free from here on, which is what allows this save at all.
        if (hasEnded) Persistence.Save(instant: true);
        // Starts once more as the only copy, so the values compared below come from the files.
        RunningCopy.Begin();
        Restart();
        Assert.Equal((completion, volume), (Persistence.GetPercentCompletion(0), Persistence.musicVolume));
        Assert.Equal(hasSavedMore ? 1 : 0, Persistence.GetCustomWorldCompletion("x"));
    }

    /// <summary>A lock file that can't be opened for writing would make the whole folder seem write-protected.</summary>
    [Fact]
    public void A_write_protected_lock_file_is_made_writable()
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
        // Saving must work again after the damaged file is out of the way, and that file keeps its
        // exact text.
        Persistence.musicVolume = 4;
        Persistence.Save(instant: true);
        Restart();
        Assert.Equal(4, Persistence.musicVolume);
        string aside = Assert.Single(Directory.GetFiles(Folder, "corrupted_preferences_*.json"));
        Assert.Equal("{\"musicVolume\":", File.ReadAllText(aside));
    }

    [Fact]
    public void A_save_file_that_could_not_be_read_at_the_start_is_not_replaced()
    {
        File.WriteAllText(Custom, "{\"version\":138,\"CustomWorld_x_Completion\":1}");
        // The open stream refuses sharing, so Restart can't read the file, although it is intact.
        using (new FileStream(Custom, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Restart();
            Persistence.SetCustomWorldCompletion("y", 1);
        }
        // Memory only knows world y. Writing that would erase the result of x, so custom_data.sav
        // is left alone while data.sav is saved as usual.
        Persistence.Save(instant: true);
        Assert.Contains("CustomWorld_x", File.ReadAllText(Custom));
        Assert.True(File.Exists(General));
    }

    [Fact]
    public void A_failed_save_is_logged_and_the_next_one_writes_the_values()
    {
        Restart();
        Persistence.SetPercentCompletion(0, 0.5f);
        Directory.CreateDirectory(General);
        Persistence.Save(instant: true);
        // Nothing has changed since the failed save, yet this one has to try again and log a
        // second message. Values only count as saved once they are written.
        Persistence.Save(instant: true);
        Assert.Equal(2, Logged.Count(static text => text.StartsWith("The save files could not be", StringComparison.Ordinal)));
        Assert.False(File.Exists(General));

        Directory.Delete(General);
        Persistence.Save(instant: true);
        Restart();
        Assert.Equal(0.5f, Persistence.GetPercentCompletion(0));
    }

    [Fact]
    public void If_several_files_fail_together_the_log_names_the_reason()
    {
        Restart();
        // WhenAll collects both exceptions, and the message of an AggregateException begins with
        // general words. The log has to give the text of the inner exception alone.
        var failed = Task.FromException(new IOException("No room"));
        Persistence.ReportOutcome(Task.WhenAll(failed, failed));
        Assert.Contains("The save files could not be read or written: No room", Logged);
    }

    [Fact]
    public void Values_are_saved_half_a_second_after_the_last_of_several_save_requests()
    {
        Restart();
        Persistence.Save(instant: true);
        DateTime before = File.GetLastWriteTimeUtc(General);
        Persistence.kaboomClears = 1;
        Frames(3);
        // This second request starts the wait anew. Four frames later, seven after the first
        // request, nothing may be written yet, but after six the time is up.
        Persistence.kaboomClears = 2;
        Frames(4);
        Assert.Equal(before, File.GetLastWriteTimeUtc(General));
        Frames(2);
        // The write may still be running when Frames returns, so the test looks repeatedly for up
        // to five seconds.
        Assert.True(SpinWait.SpinUntil(() => File.ReadAllText(General, Encoding.UTF8).Contains("\"kaboomClears\":2"), 5000));
    }

    /// <summary>A level saves its unfinished run like this, even if another save is still waiting.</summary>
    [Fact]
    public void Values_set_while_the_program_quits_are_saved()
    {
        Restart();
        Persistence.Save();
        // The handler sets its value during Application.End, after a save was already requested.
        // The last save must therefore come after the handlers.
        Application.Quitting += HandOver;
        Application.End();
        // The event is static, so a handler left in place would also run when later tests end the
        // application.
        Application.Quitting -= HandOver;
        Restart();
        Assert.Equal("1-3", Persistence.savedCurrentLevel);

        static void HandOver() => Persistence.savedCurrentLevel = "1-3";
    }

    [Fact]
    public void Saving_without_any_values_leaves_the_existing_file_unchanged()
    {
        File.WriteAllText(General, "{\"version\":138}");
        // This object was neither loaded nor given values. Writing it would replace the player's
        // file with an empty one, so Save only logs a message.
        new PlayerPrefsJson(SaveFileType.General).Save();
        Assert.Equal("{\"version\":138}", File.ReadAllText(General));
        Assert.Contains("PlayerPrefsJson: 'dict' is empty", Logged);
    }
}
