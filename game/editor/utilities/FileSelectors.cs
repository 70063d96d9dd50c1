using System.Globalization;

namespace Tessaroon;

/// <summary>Brings files that the player chooses beside the level that is edited.</summary>
public static class FileSelectors
{
    private const string FilePrefix = "file:";

    extension(QelEditorUtils)
    {
        /// <summary>
        /// A routine. Its last answer is the name of the chosen file, which then lies in the level's folder; null when the level
        /// was never saved or nothing was chosen. For a file that is too large, the allowed size as text.
        /// </summary>
        public static IEnumerator<object?> ShowFileSelector(FileType kind, long maximumSize = -1)
        {
            string? levelPath = scnGame.instance.OrNull()?.levelPath;
            if (string.IsNullOrEmpty(levelPath)) yield break;
            (string title, string description, string[] extensions) = kind switch
            {
                FileType.Audio => ("selectSound", "audioFileFormat", GCS.SupportedAudioFiles),
                FileType.Image => ("selectImage", "imageFileFormat", GCS.SupportedImageFiles),
                _ => ("selectVideo", "videoFileFormat", GCS.SupportedVideoFiles),
            };
            FileChoice choice = FileDialogs.Open(QelString.Get("editor.dialog." + title), Persistence.GetLastUsedFolder(),
                new FileFilter(QelString.Get("editor.dialog." + description), extensions));
            yield return choice;
            if (choice.Path is { } chosen) yield return TryBring(PathOf(chosen), Path.GetDirectoryName(levelPath)!, maximumSize);
        }

        /// <summary>
        /// Gives the name under which the file lies in the folder, after copying it there if need be. Another file that already
        /// bears its name stays as it is.
        /// </summary>
        public static string BringIntoFolder(string path, string folder, long maximumSize = -1)
        {
            if (Path.GetFullPath(Path.GetDirectoryName(path)!) == Path.GetFullPath(folder)) return Path.GetFileName(path);
            if (maximumSize != -1 && new FileInfo(path).Length >= maximumSize)
                return maximumSize.ToString(CultureInfo.InvariantCulture);
            string stem = Path.GetFileNameWithoutExtension(path), extension = Path.GetExtension(path), name = stem + extension;
            for (int number = 2; File.Exists(Path.Combine(folder, name)); number++)
            {
                if (QelFile.HaveSameContent(path, Path.Combine(folder, name))) return name;
                name = $"{stem} ({number}){extension}";
            }
            SafeFile.Copy(path, Path.Combine(folder, name));
            return name;
        }
    }

    /// <summary>Null when it cannot be copied, which the player is told.</summary>
    internal static string? TryBring(string path, string folder, long maximumSize = -1)
    {
        try
        {
            return QelEditorUtils.BringIntoFolder(path, folder, maximumSize);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{path}\" cannot be copied into \"{folder}\": {error.Message}");
            QuorBase.editor.TellWritingFailed(Path.GetFileName(path), error);
            return null;
        }
    }

    /// <summary>Some dialogs answer with a URL; in a plain path "%20" is part of the name.</summary>
    private static string PathOf(string chosen) =>
        chosen.StartsWith(FilePrefix, StringComparison.OrdinalIgnoreCase) ? new Uri(chosen).LocalPath : chosen;
}
