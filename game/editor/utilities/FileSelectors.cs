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
                yield return TryCopyToFolder(PathOf(chosen), Path.GetDirectoryName(levelPath)!, maximumSize, turnsUpright: kind == FileType.Image);
        }

        /// <summary>
        /// Copies a file to the folder, unless it is already there, and returns its name there. Other files of that name aren't
        /// replaced. If the file is too large to be copied, returns the limit as text.
        /// </summary>
        public static string CopyToFolder(string path, string folder, long maximumSize = -1)
        {
            if (IsDirectlyInFolder(folder, path)) return Path.GetFileName(path);
            if (maximumSize != -1 && new FileInfo(path).Length >= maximumSize)
                return maximumSize.ToString(CultureInfo.InvariantCulture);
            return new LevelFolder(folder).Copy(path);
        }
    }

    /// <summary>Shows a message and returns null if the file can't be copied.</summary>
    /// <param name="turnsUpright">Whether to turn photos upright. Existing levels rely on their pictures as they are.</param>
    internal static string? TryCopyToFolder(string path, string folder, long maximumSize = -1, bool turnsUpright = false)
    {
        try
        {
            return QelEditorUtils.CopyToFolder(turnsUpright && !IsDirectlyInFolder(folder, path) ? MakeUpright(path) : path, folder, maximumSize);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{path}\" cannot be copied into \"{folder}\": {error.Message}");
            QuorBase.editor.ReportWriteFailure(Path.GetFileName(path), error);
            return null;
        }
    }

    /// <summary>If a photo isn't stored upright, returns the path of an upright copy.</summary>
    private static string MakeUpright(string path)
    {
        if (Pictures.TurnUpright(path) is not { } turned) return path;
        string copy = Path.Combine(Directory.CreateDirectory(TemporaryFiles.NewFolderPath()).FullName, Path.GetFileName(path));
        File.WriteAllBytes(copy, turned);
        return copy;
    }

    private static bool IsDirectlyInFolder(string folder, string path) =>
        Path.GetFullPath(Path.GetDirectoryName(path)!) == Path.GetFullPath(folder);

    /// <summary>Converts a dialog's result to a path. It may be a URL; in a plain path, "%20" is part of the name.</summary>
    private static string PathOf(string chosen) =>
        chosen.StartsWith(FilePrefix, StringComparison.OrdinalIgnoreCase) ? new Uri(chosen).LocalPath : chosen;
}
