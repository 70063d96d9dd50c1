using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class LogFileTests : SaveTest
{
    [Fact]
    public void A_broken_character_spoils_neither_its_line_nor_those_after_it()
    {
        LogFile.Open();
        Log.Message("a picture called \ud800");
        Log.Message("what came later");
        LogFile.Close();
        Assert.Contains("what came later", File.ReadAllText(Path.Combine(Folder, LogFile.Name)));
    }

    [Fact]
    public void The_log_of_a_crash_outlasts_the_next_start()
    {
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
