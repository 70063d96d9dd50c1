/*
 * Checks that the log survives text it can't encode and that a new run keeps the log of the one
 * before.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class LogFileTests : SaveTest
{
    [Fact]
    public void An_invalid_character_does_not_stop_the_log()
    {
        LogFile.Open();
        // Half a surrogate pair has no valid UTF-8 form, so a strict encoder would throw here.
        Log.Message("a picture called \ud800");
        Log.Message("what came later");
        LogFile.Close();
        Assert.Contains("what came later", File.ReadAllText(Path.Combine(Folder, LogFile.Name)));
    }

    [Fact]
    public void The_log_of_the_previous_run_is_kept()
    {
        // With three runs, the last Open has to replace an existing Player-before.log.
        foreach (string run in new[] { "older", "crash", "present" })
        {
            LogFile.Open();
            Log.Message(run);
            LogFile.Close();
        }
        Assert.Contains("crash", File.ReadAllText(Path.Combine(Folder, "Player-before.log")));
        Assert.DoesNotContain("crash", File.ReadAllText(Path.Combine(Folder, LogFile.Name)));
    }
}
