using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public sealed class ProgramTests
{
    [Fact]
    public void Programs_come_from_full_folders_only()
    {
        if (OperatingSystem.IsWindows()) return;
        const string name = "tessaroon-trial";
        string known = Environment.GetEnvironmentVariable("PATH")!, start = Environment.CurrentDirectory;
        string level = Directory.CreateTempSubdirectory().FullName, system = Directory.CreateTempSubdirectory().FullName;
        try
        {
            Environment.CurrentDirectory = level;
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
