/*
 * Checks what happens to links and to leftovers of interrupted writes when a file is replaced
 * through QelFile or SafeFile. The link tests return at once on Windows, as they rely on symbolic
 * links and Unix file modes.
 */
namespace Tessaroon.Tests.Save;

/// <summary>Files are replaced safely: completely, and without following links that the player hasn't chosen.</summary>
public class SafeFileTests : SaveTest
{
    private string Target => Path.Combine(Folder, "mine.txt");
    private string Link => Path.Combine(Folder, "link");

    [Fact]
    public void A_link_is_replaced_unless_the_caller_asks_to_follow_it()
    {
        if (OperatingSystem.IsWindows()) return;
        File.WriteAllText(Target, "old");
        // Access for the owner alone differs from the usual default, so a replacement that lost
        // the mode would be noticed.
        File.SetUnixFileMode(Target, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        File.CreateSymbolicLink(Link, "mine.txt");
        QelFile.WriteAllText(Link, "new", followsLink: true);
        Assert.Equal(("new", "mine.txt"), (QelFile.ReadAllText(Target), new FileInfo(Link).LinkTarget));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Target));

        // Without followsLink, the link itself becomes an ordinary file and its former target
        // keeps the earlier text.
        QelFile.WriteAllText(Link, "newer");
        Assert.Equal(("new", "newer", null), (QelFile.ReadAllText(Target), QelFile.ReadAllText(Link), new FileInfo(Link).LinkTarget));
    }

    /// <summary>A downloaded folder may contain links under every name that can be predicted.</summary>
    [Fact]
    public void Writing_a_file_ignores_links_that_are_named_like_a_temporary_file()
    {
        if (OperatingSystem.IsWindows()) return;
        File.WriteAllText(Target, "mine");
        foreach (string suffix in (string[])[".new", ".part", ".tmp", "~"]) File.CreateSymbolicLink(Link + suffix, Target);
        QelFile.WriteAllText(Link, "theirs");
        Assert.Equal(("mine", "theirs"), (File.ReadAllText(Target), QelFile.ReadAllText(Link)));
        // The six are mine.txt, link and the four prepared links, so no temporary file is left
        // over.
        Assert.Equal(6, Directory.GetFiles(Folder).Length);
    }

    [Fact]
    public void Unfinished_files_of_a_killed_program_are_deleted_after_a_day()
    {
        string name = "";
        // Only the name of the temporary file is wanted here. The next line creates that file
        // again, as a killed program would leave it.
        SafeFile.Write(Target, stream => name = stream.Name);
        File.WriteAllText(name, "half");
        QelFile.WriteAllText(Target, "whole");
        Assert.True(File.Exists(name));
        // A recent leftover could belong to a write still going on, so it was kept above. Now it
        // is older than a day, and the next write removes it.
        File.SetLastWriteTimeUtc(name, DateTime.UtcNow.AddDays(-2));
        QelFile.WriteAllText(Target, "whole");
        Assert.Equal([Target], Directory.GetFiles(Folder));
    }
}
