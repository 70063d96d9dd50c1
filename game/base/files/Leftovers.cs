using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>
/// Hidden folders for what is only half there or half gone, so that nobody takes it for a level. Those of a game that was ended
/// by force are cleared by a later one.
/// </summary>
public static partial class Leftovers
{
    /// <summary>Another copy of the game may still be at work on a younger one.</summary>
    private static readonly TimeSpan abandonedAfter = TimeSpan.FromDays(1);

    /// <summary>Where a package is unpacked before it takes its place.</summary>
    public static string UnpackingNameOf(string folder) => Beside(folder, $".{Path.GetFileName(folder)}.unpacking");

    /// <summary>Where the level is looked for in what was unpacked.</summary>
    public static string ImportingNameOf(string folder) => Beside(folder, ".importing");

    public static string DeletingNameOf(string folder) => Beside(folder, $".{Path.GetFileName(folder)}.deleting");

    /// <summary>Only what has a name from here and has not changed for a day: other programs hide folders too.</summary>
    public static void Clear(string folder)
    {
        try
        {
            if (!Directory.Exists(folder)) return;
            DateTime limit = DateTime.UtcNow - abandonedAfter;
            foreach (DirectoryInfo left in new DirectoryInfo(folder).GetDirectories(".*"))
                if (KnownName().IsMatch(left.Name) && left.LastWriteTimeUtc < limit) QelDirectory.Delete(left.FullName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"What an earlier run left in {folder} stays there: {error.Message}");
        }
    }

    private static string Beside(string folder, string name) =>
        QelUtils.GetAvailableDirectoryName(Path.Combine(Path.GetDirectoryName(folder)!, name));

    [GeneratedRegex(@"^\.(.+\.unpacking|importing|.+\.deleting)\d*$", RegexOptions.Singleline)]
    private static partial Regex KnownName();
}
