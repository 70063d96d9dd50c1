namespace Tessaroon;

/// <summary>Where the game keeps what belongs to the player: saves, level files, logs.</summary>
public static class AppFolders
{
    /// <summary>Names another folder, for tests and for copies that carry their saves along.</summary>
    public const string DataVariable = "TESSAROON_DATA";

    private static readonly string usual = Usual();

    public static string Data { get; internal set; } =
        Environment.GetEnvironmentVariable(DataVariable) is { Length: > 0 } chosen ? Path.GetFullPath(chosen) : usual;

    private static string? keptLevels;

    /// <summary>Not in a place of somebody's choice.</summary>
    public static bool IsUsual => Data == usual;

    /// <summary>
    /// Level folders, each a level of the browser: among the player's documents, where he finds them, unless the game's data lie
    /// in a place of somebody's choice.
    /// </summary>
    public static string Levels => IsUsual ? keptLevels ?? LevelsInDocuments() : Path.Combine(Data, "Worlds");

    /// <summary>
    /// Desktops may give the documents another folder, as after a change of language, and leave what is there where it is. So do the
    /// levels then, until somebody moves them.
    /// </summary>
    /// <param name="before">Where they were at the last start.</param>
    public static void KeepLevelsIn(string before) =>
        keptLevels = !Directory.Exists(LevelsInDocuments()) && Directory.Exists(before) ? before : null;

    /// <summary>
    /// For the start of the game, which may have been from a stranger's level: the system looks for programs and libraries in the
    /// current folder too.
    /// </summary>
    public static void LeaveStartFolder()
    {
        // Somebody's choice may be told from there.
        Data = Path.GetFullPath(Data);
        Environment.CurrentDirectory = AppContext.BaseDirectory;
        if (OperatingSystem.IsLinux()) EnterHome();
    }

    /// <summary>File dialogs there offer the current folder as a place to save in, unless it is this one.</summary>
    private static void EnterHome()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        try
        {
            if (home.Length > 0) Environment.CurrentDirectory = home;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // It is closed, or gone: the program's own folder does as well.
        }
    }

    /// <summary>For tools that look at saves of somebody's choice.</summary>
    public static void Use(string folder) => Data = Directory.CreateDirectory(folder).FullName;

    /// <summary>For tools, whose runs must leave the player's own saves alone.</summary>
    public static void UseTemporary()
    {
        string folder = Data = Directory.CreateTempSubdirectory("tessaroon-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            RunningCopy.End();
            // Not the present one, which may be the caller's.
            Directory.Delete(folder, recursive: true);
        };
    }

    private static string Usual()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify);
        // A user without a home folder plays too, from a folder that the system may clear.
        return Path.Combine(home.Length > 0 ? home : Path.GetTempPath(), "Tessaroon");
    }

    /// <summary>A system without such a folder has the levels beside the saves.</summary>
    private static string LevelsInDocuments()
    {
        string folder = Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments,
            Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(folder.Length > 0 ? folder : usual, "Tessaroon", "Worlds");
    }
}
