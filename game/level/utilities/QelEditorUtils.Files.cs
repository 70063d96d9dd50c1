using System.Collections;

namespace Tessaroon;

/// <summary>Files that the editor brings beside a level, folders it shows, and links to levels.</summary>
public static partial class QelEditorUtils
{
    public static string? ShowFileSelectorForAudio(string title, long maximumSize = -1) => null; // declared only
    public static string? ShowFileSelectorForImage(string title, long maximumSize = -1) => null; // declared only
    public static string? ShowFileSelectorForVideo(string title, long maximumSize = -1) => null; // declared only

    /// <summary>The name of the chosen file, which then lies in the level's folder; null when nothing was chosen.</summary>
    public static string? ShowFileSelector(
        string title, string extensionDescription, string[] extensions, string? levelNotSavedMessage = null, long maximumSize = -1) => null; // declared only

    public static string? LogPath() => null;

    /// <summary>Shows a file or folder in the system's file browser.</summary>
    public static void RevealInExplorer(string? path) { } // declared only

    public static void OpenLogDirectory() { } // declared only

    public static Dictionary<string, string?> ParseQueryString(string query) => []; // declared only
    public static string BuildQueryString(Dictionary<string, string?> query) => ""; // declared only

    /// <summary>Yields the direct download address for a shared link.</summary>
    public static IEnumerator ParseLevelURL(string url) { yield return url; } // declared only
}
