using System.Globalization;

namespace Tessaroon;

/// <summary>Copies files that the player chooses to the folder of the open level.</summary>
public static class FileSelectors
{
    private const string FilePrefix = "file:";

    extension(QelEditorUtils)
    {
        /// <summary>
        /// A routine that asks for a file and copies it to the level's folder. Its result is the file's name there, or the size
        /// limit as text if the file is too large. The result isn't a string if nothing was chosen or copied, or if the level has
        /// no file yet.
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
        /// Copies a file to the folder, unless it is already there, and returns its name there. Other files of that name aren't
        /// replaced. If the file is too large to be copied, returns the limit as text.
        /// </summary>
        public static string BringIntoFolder(string path, string folder, long maximumSize = -1)
        {
            if (IsIn(folder, path)) return Path.GetFileName(path);
            if (maximumSize != -1 && new FileInfo(path).Length >= maximumSize)
                return maximumSize.ToString(CultureInfo.InvariantCulture);
            return new LevelFolder(folder).Bring(path);
        }
    }

    /// <summary>Shows a message and returns null if the file can't be copied.</summary>
    /// <param name="turnsPhotos">Whether to turn photos upright. Existing levels rely on their pictures as they are.</param>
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

    /// <summary>If a photo isn't stored upright, returns the path of an upright copy.</summary>
    private static string Upright(string path)
    {
        if (Pictures.TurnUpright(path) is not { } turned) return path;
        string copy = Path.Combine(Directory.CreateDirectory(TemporaryFiles.NewFolderPath()).FullName, Path.GetFileName(path));
        File.WriteAllBytes(copy, turned);
        return copy;
    }

    private static bool IsIn(string folder, string path) =>
        Path.GetFullPath(Path.GetDirectoryName(path)!) == Path.GetFullPath(folder);

    /// <summary>Converts a dialog's result to a path. It may be a URL; in a plain path, "%20" is part of the name.</summary>
    private static string PathOf(string chosen) =>
        chosen.StartsWith(FilePrefix, StringComparison.OrdinalIgnoreCase) ? new Uri(chosen).LocalPath : chosen;
}
