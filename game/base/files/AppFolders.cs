namespace Tessaroon;

/// <summary>The folders with the player's data: saves, level files and logs.</summary>
public static class AppFolders
{
    /// <summary>Environment variable that chooses another data folder, for tests and for portable copies of the game.</summary>
    public const string DataFolderVariable = "TESSAROON_DATA";

    private static readonly string defaultDataFolder = FindDefaultDataFolder();

    public static string Data { get; internal set; } =
        Environment.GetEnvironmentVariable(DataFolderVariable) is { Length: > 0 } chosen ? Path.GetFullPath(chosen) : defaultDataFolder;

    private static string? previousLevels;

    /// <summary>Whether the data folder is the default one, not chosen by the environment variable or a tool.</summary>
    public static bool IsDefault => Data == defaultDataFolder;

    /// <summary>
    /// Contains a folder for each level of the browser, except featured ones. It is in the player's documents, where it is easy
    /// to find, or in the data folder if that isn't the default one.
    /// </summary>
    public static string Levels => IsDefault ? previousLevels ?? LevelsInDocuments() : Path.Combine(Data, "Worlds");

    /// <summary>
    /// Keeps using the previous levels folder if it still exists and there is none in the documents folder. Desktops may switch
    /// to another documents folder, for example after a change of language, without moving its files.
    /// </summary>
    /// <param name="previousFolder">The levels folder of the last start.</param>
    public static void KeepLevelsFolder(string previousFolder) =>
        previousLevels = !Directory.Exists(LevelsInDocuments()) && Directory.Exists(previousFolder) ? previousFolder : null;

    /// <summary>
    /// Called at start-up. The game may have been started from the folder of a downloaded level, and some systems also search the
    /// current folder for programs and libraries.
    /// </summary>
    public static void ChangeWorkingDirectory()
    {
        // Resolve this path first: it may be relative to the start folder.
        Data = Path.GetFullPath(Data);
        Environment.CurrentDirectory = AppContext.BaseDirectory;
        if (OperatingSystem.IsLinux()) WorkInHomeFolder();
    }

    /// <summary>
    /// Makes the home folder the current one, if possible. On Linux, file dialogs suggest saving in the current folder unless it
    /// is the home folder.
    /// </summary>
    private static void WorkInHomeFolder()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        try
        {
            if (home.Length > 0) Environment.CurrentDirectory = home;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The home folder is missing or not accessible. Stay in the program's folder.
        }
    }

    /// <summary>Uses the given data folder, for tools that inspect existing saves.</summary>
    public static void Use(string folder) => Data = Directory.CreateDirectory(folder).FullName;

    /// <summary>Uses a temporary data folder until the program ends, so that tools don't change the player's saves.</summary>
    public static void UseTemporary()
    {
        string folder = Data = Directory.CreateTempSubdirectory("tessaroon-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            RunningCopy.End();
            // Delete this folder, not Data, which may be another one by now.
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Windows doesn't delete files that are still open, such as the log.
            }
        };
    }

    private static string FindDefaultDataFolder()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify);
        // Players without a home folder get a temporary one, which the system may clear.
        return Path.Combine(home.Length > 0 ? home : Path.GetTempPath(), "Tessaroon");
    }

    /// <summary>Beside the saves if the system has no documents folder.</summary>
    private static string LevelsInDocuments()
    {
        string folder = Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments,
            Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(folder.Length > 0 ? folder : defaultDataFolder, "Tessaroon", "Worlds");
    }
}
