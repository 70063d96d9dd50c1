using System.Xml;

namespace Tessaroon.Engine;

/// <summary>The files that ship with the game, named by their path in the content folder, with "/" between folders.</summary>
public static class Content
{
    /// <summary>The content folder beside the program or, when running from the sources, in the nearest folder above.</summary>
    public static string Root { get; set; } = FindRoot();

    // Coloured drawings: SVG files, each rendered to a sheet of frames.

    /// <summary>SVG units per world unit, the same as the pixels per unit of pictures.</summary>
    private const float SvgUnitsPerUnit = 100;

    private static readonly Dictionary<string, (FrameSheet? Sheet, DateTime Time)> drawings = [];
    /// <summary>Maps frames to their new versions, for drawings that have changed while the game was running.</summary>
    private static readonly Dictionary<Sprite, Sprite> newVersions = new(ReferenceEqualityComparer.Instance);

    private static readonly Dictionary<string, Texture?> textures = [];
    private static readonly Dictionary<(string, float), Sprite> sprites = [];

    /// <summary>Whether the current scene has loaded a picture that the previous one didn't use.</summary>
    private static bool hasNewPictures;

    /// <summary>
    /// Counts the scenes, except those without new pictures, such as retries. Starts at 2, because 0 means "never" in
    /// <see cref="Texture.LastScene"/>.
    /// </summary>
    internal static int SceneNumber { get; private set; } = 2;

    /// <summary>Whether the game runs from its sources, so that a developer may change the content while it runs.</summary>
    public static bool IsFromSources => !Root.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal);

    public static string PathOf(string name) => Path.Combine(Root, name);

    public static bool Exists(string name) => File.Exists(PathOf(name));

    public static bool ContainsPath(string path) =>
        Path.GetFullPath(path).StartsWith(Root + Path.DirectorySeparatorChar, StringComparison.OrdinalIgnoreCase);

    /// <summary>Null when there is no such file.</summary>
    public static string? ReadText(string name) => Exists(name) ? File.ReadAllText(PathOf(name)) : null;

    /// <summary>Names of the files in a folder, without extensions, in alphabetical order.</summary>
    public static IEnumerable<string> NamesIn(string folder) => Directory.Exists(PathOf(folder))
        ? Directory.EnumerateFiles(PathOf(folder)).Select(static path => Path.GetFileNameWithoutExtension(path))
            .Order(StringComparer.Ordinal)
        : [];

    private static string FindRoot()
    {
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string candidate = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(candidate)) return candidate;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }

    /// <summary>
    /// Loads a drawing by its name without extension, and again if its file has changed since. If the file is missing or damaged,
    /// logs a warning and returns the previous version, or null if there is none.
    /// </summary>
    public static FrameSheet? LoadDrawing(string name)
    {
        FrameSheet? sheet = LoadLatestVersion(name);
        if (sheet != null) MarkUsed(sheet.FullDrawing.Texture);
        return sheet;
    }

    private static FrameSheet? LoadLatestVersion(string name)
    {
        string path = PathOf(name + ".svg");
        DateTime time = File.GetLastWriteTimeUtc(path);
        if (drawings.TryGetValue(name, out (FrameSheet? Sheet, DateTime Time) cached) && cached.Time == time) return cached.Sheet;
        FrameSheet? sheet = cached.Sheet;
        try
        {
            sheet = MakeSheet(name, DrawingCache.Get(name, File.ReadAllText(path)));
            if (cached.Sheet != null) ReplaceFrames(cached.Sheet, sheet);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or XmlException or FormatException)
        {
            Log.Warning($"{path}: this drawing cannot be shown ({error.Message})");
        }
        drawings[name] = (sheet, time);
        return sheet;
    }

    /// <summary>
    /// The current version of a frame, whose drawing may have been reloaded; see <see cref="ReloadChangedDrawings"/>.
    /// </summary>
    public static Sprite? LatestVersionOf(Sprite? frame)
    {
        while (frame != null && newVersions.TryGetValue(frame, out Sprite? next)) frame = next;
        return frame;
    }

    /// <summary>Reloads drawings that developers have changed while the game was running.</summary>
    internal static void ReloadChangedDrawings()
    {
        // Skip missing files, because some editors delete a file before writing it again.
        foreach (string name in drawings.Keys.Where(static name => Exists(name + ".svg")).ToArray()) LoadLatestVersion(name);
    }

    /// <summary>
    /// Finds a picture by its path: "figures/sef/idle-0" is a frame of a drawing, "figures/sef" the whole drawing, and a path
    /// with an extension a picture file. Logs a warning and returns null if there is none.
    /// </summary>
    /// <param name="usedBy">Named in the warning.</param>
    public static Sprite? FindSprite(string name, string? usedBy = null)
    {
        if (Path.HasExtension(name))
        {
            if (LoadSprite(name) is { } picture) return picture;
        }
        else if (Exists(name + ".svg")) return LoadDrawing(name)?.FullDrawing;
        else if (name.LastIndexOf('/') is > 0 and var slash && Exists(name[..slash] + ".svg")
            && LoadDrawing(name[..slash])?.Find(name[(slash + 1)..]) is { } frame) return frame;
        Log.Warning($"There is no picture called \"{name}\"{(usedBy == null ? "" : $", which {usedBy} should show")}");
        return null;
    }

    private static void ReplaceFrames(FrameSheet oldSheet, FrameSheet newSheet)
    {
        newVersions[oldSheet.FullDrawing] = newSheet.FullDrawing;
        foreach (string name in oldSheet.Names)
            if (newSheet.Find(name) is { } frame) newVersions[oldSheet.Find(name)!] = frame;
        // Setting the old frame again shows the new one.
        foreach (SpriteRenderer renderer in World.FindAll<SpriteRenderer>(includeInactive: true)) renderer.Sprite = renderer.Sprite;
    }

    private static FrameSheet MakeSheet(string name, PaintedSheet painted)
    {
        var texture = new Texture(painted.Width, painted.Height, painted.ReadPixels, name) { HasMipmaps = true, ReleasesPixels = true };
        if (Drawing.Device != null) texture.CreatePixelsInBackground();
        Sprite[] frames = Array.ConvertAll(painted.Frames, frame =>
            new Sprite(texture, frame.Min, frame.Size, frame.Origin / frame.Size, SheetPainter.PixelsPerSvgUnit * SvgUnitsPerUnit));
        return new FrameSheet(name, frames[0], Array.ConvertAll(painted.Frames[1..], static frame => frame.Name), frames[1..]);
    }

    /// <summary>Loads a texture once and shares it. Null without such a file; a damaged one shows a checked pattern.</summary>
    public static Texture? LoadTexture(string name)
    {
        if (!textures.TryGetValue(name, out Texture? texture) || texture is { IsDestroyed: true })
            textures[name] = texture = Exists(name) ? Pictures.LoadInBackground(PathOf(name)) : null;
        if (texture != null) MarkUsed(texture);
        return texture;
    }

    /// <summary>The whole picture as a sprite; null when there is no such file.</summary>
    public static Sprite? LoadSprite(string name, float pixelsPerUnit = 100)
    {
        if (LoadTexture(name) is not { } texture) return null;
        if (sprites.TryGetValue((name, pixelsPerUnit), out Sprite? cached) && cached.Texture == texture) return cached;
        return sprites[(name, pixelsPerUnit)] = new Sprite(texture, pixelsPerUnit);
    }

    /// <summary>
    /// Called between two scenes. Releases the pictures that neither of the last two scenes has used, not counting scenes without
    /// new pictures: those of all levels played would need gigabytes.
    /// </summary>
    internal static void ReleaseOldPictures()
    {
        if (!hasNewPictures) return;
        hasNewPictures = false;
        foreach (Texture? texture in drawings.Values.Select(static entry => entry.Sheet?.FullDrawing.Texture).Concat(textures.Values))
            if (texture?.LastScene < SceneNumber - 1) texture.Release();
        SceneNumber++;
        Garbage.CollectInBackground();
    }

    /// <summary>Marks a picture as used by this scene. If it was released, starts to read it on another thread.</summary>
    private static void MarkUsed(Texture texture)
    {
        if (texture.LastScene < SceneNumber - 1)
        {
            hasNewPictures = true;
            if (texture.LastScene > 0 && texture.DeviceCopy == null && Drawing.HasDevice) texture.CreatePixelsInBackground();
        }
        texture.LastScene = SceneNumber;
    }
}
