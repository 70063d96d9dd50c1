/*
 * Runs the command of the shipped desktop entry in a shell, as a Linux menu would, with a
 * temporary home folder and a script in place of the game.
 */
using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Foundation;

/// <summary>The desktop entry that adds the published game to the menus of Linux.</summary>
public sealed class MenuEntryTests
{
    /// <summary>
    /// The text stands for what a menu inserts for %k: the link's path, the same as an address, a
    /// path that doesn't exist, or nothing.
    /// </summary>
    [Theory]
    [InlineData("'{0}'")]
    [InlineData("'file://{0}'")]
    [InlineData("'file:///some%20place/tessaroon.desktop'")]
    [InlineData("")]
    public void The_Linux_desktop_entry_starts_the_game_even_if_its_own_path_is_wrong_or_missing(string place)
    {
        if (OperatingSystem.IsWindows()) return;
        string home = Directory.CreateTempSubdirectory().FullName, game = Path.Combine(home, "the game");
        string entry = Path.Combine(game, "tessaroon.desktop"), program = Path.Combine(game, "Tessaroon");
        string link = Path.Combine(home, ".local/share/applications/tessaroon.desktop");
        Directory.CreateDirectory(game);
        Directory.CreateDirectory(Path.GetDirectoryName(link)!);
        File.Copy(Path.Combine(Content.Root, "../desktop/linux/tessaroon.desktop"), entry);
        File.CreateSymbolicLink(link, entry);
        File.WriteAllText(program, "#!/bin/sh\necho started");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);

        // In desktop entries, each backslash is doubled. Apart from that, menus read quotes as a shell does.
        string command = File.ReadLines(entry).Single(static line => line.StartsWith("Exec="))["Exec=".Length..].Replace(@"\\", @"\");
        using Process menu = Process.Start(new ProcessStartInfo("sh", ["-c", command.Replace("%k", string.Format(place, link))])
        {
            // When the inserted path is no use, the link below this home folder is what can still
            // lead to the game.
            Environment = { ["HOME"] = home }, RedirectStandardOutput = true,
        })!;
        // Reading to the end waits until the shell has closed its output, so the folder isn't
        // deleted under a running script.
        Assert.Equal("started\n", menu.StandardOutput.ReadToEnd());
        Directory.Delete(home, recursive: true);
    }
}
