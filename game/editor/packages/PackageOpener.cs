namespace Tessaroon;

/// <summary>Unpacks packages that the player opens, to edit or to play their level.</summary>
public static class PackageOpener
{
    public static bool IsPackage(string path) =>
        GCS.levelZipExtensions.Contains(Path.GetExtension(path).TrimStart('.').ToLowerInvariant());

    /// <summary>Returns the path of the level to open. If there is none, returns null and leaves no folder.</summary>
    /// <param name="folder">The folder to create. If that isn't possible, a temporary one is used instead.</param>
    /// <param name="problemKey">Key of the message that explains why there is no level.</param>
    public static string? Unpack(string package, string folder, out string problemKey)
    {
        problemKey = "editor.notification.levelNotFound";
        try
        {
            string unpackedFolder = UnzipWithFallback(package, folder);
            if (scnEditor.FindKorvexLevelOnDirectory(unpackedFolder) is { } level) return level;
            QelDirectory.Delete(unpackedFolder);
        }
        catch (Exception error)
            when (error is IOException or UnauthorizedAccessException or InvalidDataException or NotSupportedException)
        {
            Log.Warning($"Unzip failed: {error}");
            problemKey = ZipUtils.ProblemKeyOf(error);
        }
        return null;
    }

    /// <summary>
    /// Returns the levels to play if the game is started with a file: the file itself, or the levels of a package in order. If a
    /// package has none or can't be unpacked, returns null, and shows a message once the game is visible.
    /// </summary>
    public static string[]? LevelsToPlay(string file)
    {
        if (!IsPackage(file)) return [file];
        string problemKey;
        try
        {
            string folder = Path.Combine(TemporaryFiles.NewFolderPath(), Path.GetFileNameWithoutExtension(file));
            if (Unpack(file, folder, out problemKey) is { } level) return scnGame.GetWorldPaths(level);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} cannot be unpacked: {error.Message}");
            problemKey = SafeFile.ProblemKeyOf(error);
        }
        PersistenceSaver.Notify(notification => notification.ShowLevelProblem(problemKey, file));
        return null;
    }

    private static string UnzipWithFallback(string package, string folder)
    {
        try
        {
            ZipUtils.Unzip(package, folder);
            return folder;
        }
        catch (UnwritableFolderException error) when (!TemporaryFiles.Contains(folder))
        {
            Log.Warning($"{package} is unpacked elsewhere. {error.Message}");
            string temporaryFolder = Path.Combine(TemporaryFiles.NewFolderPath(), Path.GetFileName(folder));
            ZipUtils.Unzip(package, temporaryFolder);
            return temporaryFolder;
        }
    }
}
