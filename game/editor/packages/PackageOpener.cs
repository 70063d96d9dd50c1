namespace Tessaroon;

/// <summary>Gets the level out of a package that the player opens, to edit or to play it.</summary>
public static class PackageOpener
{
    public static bool IsPackage(string path) =>
        GCS.levelZipExtensions.Contains(Path.GetExtension(path).TrimStart('.').ToLowerInvariant());

    /// <summary>The main level's path; null when there is none, and then no folder stays.</summary>
    /// <param name="folder">Where it is to lie. When nothing can be written there, it gets a place among the temporary files.</param>
    /// <param name="trouble">The key of a text.</param>
    public static string? Unpack(string package, string folder, out string trouble)
    {
        trouble = "editor.notification.levelNotFound";
        try
        {
            string place = UnzipWherePossible(package, folder);
            if (scnEditor.FindKorvexLevelOnDirectory(place) is { } level) return level;
            QelDirectory.Delete(place);
        }
        catch (Exception error)
            when (error is IOException or UnauthorizedAccessException or InvalidDataException or NotSupportedException)
        {
            Log.Warning($"Unzip failed: {error}");
            trouble = ZipUtils.TroubleOf(error);
        }
        return null;
    }

    /// <summary>
    /// What the game was started with: a level file, or the levels of a package in a row. Null when a package holds none, which is
    /// told once there is something to see.
    /// </summary>
    public static string[]? LevelsToPlay(string file)
    {
        if (!IsPackage(file)) return [file];
        string trouble;
        try
        {
            string folder = Path.Combine(TemporaryFiles.NewFolderPath(), Path.GetFileNameWithoutExtension(file));
            if (Unpack(file, folder, out trouble) is { } level) return scnGame.GetWorldPaths(level);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} cannot be unpacked: {error.Message}");
            trouble = SafeFile.TroubleOf(error);
        }
        PersistenceSaver.Tell(notification => notification.ShowLevelTrouble(trouble, file));
        return null;
    }

    private static string UnzipWherePossible(string package, string folder)
    {
        try
        {
            ZipUtils.Unzip(package, folder);
            return folder;
        }
        catch (UnwritableFolderException error) when (!TemporaryFiles.Contains(folder))
        {
            Log.Warning($"{package} is unpacked elsewhere. {error.Message}");
            string elsewhere = Path.Combine(TemporaryFiles.NewFolderPath(), Path.GetFileName(folder));
            ZipUtils.Unzip(package, elsewhere);
            return elsewhere;
        }
    }
}
