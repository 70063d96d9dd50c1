/*
 * Checks where the program looks for files and for other programs. The tests change the
 * environment variables and the current folder, which belong to the whole process, so they note
 * the old values first and restore them in a finally block even if an assertion fails. They use
 * temporary folders and end early on systems to which they don't apply.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public sealed class ProgramTests
{
    /// <summary>On Linux, file dialogs suggest saving in the current folder, unless that is the home folder.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_current_folder_becomes_the_home_folder_or_the_program_folder_if_there_is_no_home(bool hasHome)
    {
        if (!OperatingSystem.IsLinux()) return;
        string? known = Environment.GetEnvironmentVariable("HOME");
        string start = Environment.CurrentDirectory, home = Directory.CreateTempSubdirectory().FullName;
        try
        {
            // The folder "gone" is never created, so HOME is set in both cases but leads nowhere
            // in the second.
            Environment.SetEnvironmentVariable("HOME", hasHome ? home : Path.Combine(home, "gone"));
            AppFolders.ChangeWorkingDirectory();
            // BaseDirectory ends with a separator and CurrentDirectory doesn't, so the strings
            // would differ without trimming.
            Assert.Equal(Path.TrimEndingDirectorySeparator(hasHome ? home : AppContext.BaseDirectory), Environment.CurrentDirectory);
        }
        finally
        {
            // If HOME wasn't set before, known is null, which removes the variable again.
            Environment.SetEnvironmentVariable("HOME", known);
            Environment.CurrentDirectory = start;
            Directory.Delete(home);
        }
    }

    [Fact]
    public void Programs_in_the_current_folder_are_not_found()
    {
        if (OperatingSystem.IsWindows()) return;
        const string name = "tessaroon-trial";
        string known = Environment.GetEnvironmentVariable("PATH")!, start = Environment.CurrentDirectory;
        string level = Directory.CreateTempSubdirectory().FullName, system = Directory.CreateTempSubdirectory().FullName;
        try
        {
            Environment.CurrentDirectory = level;
            // On Unix, an empty entry in PATH means the current folder, just like the dot. Both
            // come before the system folder, so a search that honoured either would find the wrong
            // program first.
            Environment.SetEnvironmentVariable("PATH", $":.:{system}");
            MakeProgram(level);
            Assert.Null(Programs.Find(name));
            MakeProgram(system);
            Assert.Equal(Path.Combine(system, name), Programs.Find(name));
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", known);
            Environment.CurrentDirectory = start;
            Directory.Delete(level, recursive: true);
            Directory.Delete(system, recursive: true);
        }

        static void MakeProgram(string folder)
        {
            string path = Path.Combine(folder, name);
            File.WriteAllText(path, "#!/bin/sh\n");
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }
    }
}
