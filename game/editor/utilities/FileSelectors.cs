using System.Globalization;
using System.Security.Cryptography;

namespace Tessaroon;

/// <summary>Brings files that the player chooses beside the level that is edited.</summary>
public static class FileSelectors
{
    private const string FilePrefix = "file:";

    extension(QelEditorUtils)
    {
        public static string? ShowFileSelectorForAudio(string title, long maximumSize = -1) =>
            ShowFileSelector(title, QelString.Get("editor.dialog.audioFileFormat"), GCS.SupportedAudioFiles, null, maximumSize);

        public static string? ShowFileSelectorForImage(string title, long maximumSize = -1) =>
            ShowFileSelector(title, QelString.Get("editor.dialog.imageFileFormat"), GCS.SupportedImageFiles, null, maximumSize);

        public static string? ShowFileSelectorForVideo(string title, long maximumSize = -1) =>
            ShowFileSelector(title, QelString.Get("editor.dialog.videoFileFormat"), GCS.SupportedVideoFiles, null, maximumSize);

        /// <summary>
        /// The name of the chosen file, which then lies in the level's folder; null when the level was never saved or nothing was
        /// chosen. For a file that is too large, the allowed size as text.
        /// </summary>
        public static string? ShowFileSelector(
            string title, string extensionDescription, string[] extensions, string? levelNotSavedMessage = null,
            long maximumSize = -1)
        {
            string? levelPath = scnGame.instance.OrNull()?.levelPath;
            if (string.IsNullOrEmpty(levelPath)) return null;
            string? chosen = FileDialogs.Hold(
                FileDialogs.Open(title, Persistence.GetLastUsedFolder(), new FileFilter(extensionDescription, extensions)));
            return string.IsNullOrEmpty(chosen)
                ? null
                : BringIntoFolder(PathOf(chosen!), Path.GetDirectoryName(levelPath)!, maximumSize);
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
                if (HaveSameContent(path, Path.Combine(folder, name))) return name;
                name = $"{stem} ({number}){extension}";
            }
            File.Copy(path, Path.Combine(folder, name));
            return name;
        }
    }

    /// <summary>Some dialogs answer with a URL; in a plain path "%20" is part of the name.</summary>
    private static string PathOf(string chosen) =>
        chosen.StartsWith(FilePrefix, StringComparison.OrdinalIgnoreCase) ? new Uri(chosen).LocalPath : chosen;

    private static bool HaveSameContent(string pathA, string pathB)
    {
        if (new FileInfo(pathA).Length != new FileInfo(pathB).Length) return false;
        using FileStream a = File.OpenRead(pathA), b = File.OpenRead(pathB);
        return SHA256.HashData(a).AsSpan().SequenceEqual(SHA256.HashData(b));
    }
}
