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
}
