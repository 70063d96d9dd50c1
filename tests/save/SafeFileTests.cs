namespace Tessaroon.Tests.Save;

/// <summary>What is written lies where it should, whole, and nowhere else.</summary>
public class SafeFileTests : SaveTest
{
    private string Target => Path.Combine(Folder, "mine.txt");
    private string Link => Path.Combine(Folder, "link");

    [Fact]
    public void A_link_is_followed_only_where_the_player_has_chosen_it()
    {
        File.WriteAllText(Target, "old");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(Target, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        File.CreateSymbolicLink(Link, "mine.txt");
        QelFile.WriteAllText(Link, "new", followsLink: true);
        Assert.Equal(("new", "mine.txt"), (QelFile.ReadAllText(Target), new FileInfo(Link).LinkTarget));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Target));

        QelFile.WriteAllText(Link, "newer");
        Assert.Equal(("new", "newer", null), (QelFile.ReadAllText(Target), QelFile.ReadAllText(Link), new FileInfo(Link).LinkTarget));
    }

    /// <summary>A folder from elsewhere can hold links under all names that can be known beforehand.</summary>
    [Fact]
    public void What_is_written_first_is_a_file_of_its_own()
    {
        File.WriteAllText(Target, "mine");
        foreach (string suffix in (string[])[".new", ".part", ".tmp", "~"]) File.CreateSymbolicLink(Link + suffix, Target);
        QelFile.WriteAllText(Link, "theirs");
        Assert.Equal(("mine", "theirs"), (File.ReadAllText(Target), QelFile.ReadAllText(Link)));
        Assert.Equal(6, Directory.GetFiles(Folder).Length);
    }

    [Fact]
    public void What_a_killed_save_left_behind_goes_a_day_later()
    {
        string name = "";
        SafeFile.Write(Target, stream => name = stream.Name);
        File.WriteAllText(name, "half");
        QelFile.WriteAllText(Target, "whole");
        Assert.True(File.Exists(name));
        File.SetLastWriteTimeUtc(name, DateTime.UtcNow.AddDays(-2));
        QelFile.WriteAllText(Target, "whole");
        Assert.Equal([Target], Directory.GetFiles(Folder));
    }
}
