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
                new FileFilter($"{QelString.Get("editor.dialog." + description)} ({string.Join(", ", extensions)})", extensions));
            yield return choice;
            if (choice.Path is { } chosen)
                yield return TryBring(PathOf(chosen), Path.GetDirectoryName(levelPath)!, maximumSize, turnsPhotos: kind == FileType.Image);
        }

        /// <summary>
        /// Gives the name under which the file lies in the folder, after copying it there if need be. Another file that already
        /// bears its name stays as it is.
        /// </summary>
        public static string BringIntoFolder(string path, string folder, long maximumSize = -1)
        {
            if (IsIn(folder, path)) return Path.GetFileName(path);
            if (maximumSize != -1 && new FileInfo(path).Length >= maximumSize)
                return maximumSize.ToString(CultureInfo.InvariantCulture);
            return new LevelFolder(folder).Bring(path);
        }
    }

    /// <summary>Null when it cannot be copied, which the player is told.</summary>
    /// <param name="turnsPhotos">Only when a picture is chosen: what levels have already stays as their makers have placed it.</param>
    internal static string? TryBring(string path, string folder, long maximumSize = -1, bool turnsPhotos = false)
    {
        try
        {
            return QelEditorUtils.BringIntoFolder(turnsPhotos && !IsIn(folder, path) ? Upright(path) : path, folder, maximumSize);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{path}\" cannot be copied into \"{folder}\": {error.Message}");
            QuorBase.editor.TellWritingFailed(Path.GetFileName(path), error);
            return null;
        }
    }

    /// <summary>A photo that lies on its side is turned in a copy.</summary>
    private static string Upright(string path)
    {
        if (Pictures.TurnUpright(path) is not { } turned) return path;
        string copy = Path.Combine(Directory.CreateDirectory(TemporaryFiles.NewFolderPath()).FullName, Path.GetFileName(path));
        File.WriteAllBytes(copy, turned);
        return copy;
    }

    private static bool IsIn(string folder, string path) =>
        Path.GetFullPath(Path.GetDirectoryName(path)!) == Path.GetFullPath(folder);

    /// <summary>Some dialogs answer with a URL; in a plain path "%20" is part of the name.</summary>
    private static string PathOf(string chosen) =>
        chosen.StartsWith(FilePrefix, StringComparison.OrdinalIgnoreCase) ? new Uri(chosen).LocalPath : chosen;
}
