using System.Xml;

namespace Tessaroon.Engine;

/// <summary>What ships with the game, read by its path inside the content folder, with "/" between folders.</summary>
public static class Content
{
    /// <summary>The folder beside the program, or, when it runs from its sources, the nearest one above.</summary>
    public static string Root { get; set; } = FindRoot();

    // Many-coloured drawings: SVG files, painted into sheets of frames.

    /// <summary>A drawing's steps in one unit of the world, as with pictures.</summary>
    private const float StepsPerUnit = 100;

    private static readonly Dictionary<string, (FrameSheet? Sheet, DateTime Time)> drawings = [];
    /// <summary>What took the places of frames whose drawing has changed while the game ran.</summary>
    private static readonly Dictionary<Sprite, Sprite> successors = new(ReferenceEqualityComparer.Instance);

    private static readonly Dictionary<string, Texture?> textures = [];
    private static readonly Dictionary<(string, float), Sprite> sprites = [];

    /// <summary>A developer may change it while the game runs.</summary>
    public static bool IsFromSources => !Root.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal);

    public static string PathOf(string name) => Path.Combine(Root, name);

    public static bool Exists(string name) => File.Exists(PathOf(name));

    public static bool Contains(string path) =>
        Path.GetFullPath(path).StartsWith(Root + Path.DirectorySeparatorChar, StringComparison.OrdinalIgnoreCase);

    /// <summary>Null when there is no such file.</summary>
    public static string? ReadText(string name) => Exists(name) ? File.ReadAllText(PathOf(name)) : null;

    /// <summary>The files of a folder, without their endings, in alphabetical order.</summary>
    public static IEnumerable<string> NamesIn(string folder) => Directory.Exists(PathOf(folder))
        ? Directory.EnumerateFiles(PathOf(folder)).Select(static path => Path.GetFileNameWithoutExtension(path))
            .Order(StringComparer.Ordinal)
        : [];

    private static string FindRoot()
    {
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            string candidate = Path.Combine(at.FullName, "content");
            if (Directory.Exists(candidate)) return candidate;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }

    /// <summary>
    /// The drawing of a name without its ending; one that has changed since is read anew. When it is missing or broken, the log
    /// says so, and it stays as it was: null at first.
    /// </summary>
    public static FrameSheet? LoadDrawing(string name)
    {
        string path = PathOf(name + ".svg");
        DateTime time = File.GetLastWriteTimeUtc(path);
        if (drawings.TryGetValue(name, out (FrameSheet? Sheet, DateTime Time) known) && known.Time == time) return known.Sheet;
        FrameSheet? sheet = known.Sheet;
        try
        {
            sheet = SheetOf(name, PaintedDrawings.Get(name, File.ReadAllText(path)));
            if (known.Sheet != null) Succeed(known.Sheet, sheet);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or XmlException or FormatException)
        {
            Log.Warning($"{path}: this drawing cannot be shown ({error.Message})");
        }
        drawings[name] = (sheet, time);
        return sheet;
    }

    /// <summary>A frame as its drawing shows it by now; see <see cref="RenewDrawings"/>.</summary>
    public static Sprite? Newest(Sprite? frame)
    {
        while (frame != null && successors.TryGetValue(frame, out Sprite? next)) frame = next;
        return frame;
    }

    /// <summary>For developers, who change drawings while the game runs.</summary>
    internal static void RenewDrawings()
    {
        // Some editors remove a file before they write it anew.
        foreach (string name in drawings.Keys.Where(static name => Exists(name + ".svg")).ToArray()) LoadDrawing(name);
    }

    /// <summary>
    /// A picture by its path: "figures/sef/idle-0" is a frame of a drawing, "figures/sef" the drawing itself, and what has an
    /// ending a picture file. Null, and a line in the log, when there is none.
    /// </summary>
    /// <param name="wantedBy">Told in the log.</param>
    public static Sprite? FindSprite(string name, string? wantedBy = null)
    {
        if (Path.HasExtension(name))
        {
            if (LoadSprite(name) is { } picture) return picture;
        }
        else if (Exists(name + ".svg")) return LoadDrawing(name)?.Whole;
        else if (name.LastIndexOf('/') is > 0 and var slash && Exists(name[..slash] + ".svg")
            && LoadDrawing(name[..slash])?.Find(name[(slash + 1)..]) is { } frame) return frame;
        Log.Warning($"There is no picture called \"{name}\"{(wantedBy == null ? "" : $", which {wantedBy} should show")}");
        return null;
    }

    private static void Succeed(FrameSheet before, FrameSheet now)
    {
        successors[before.Whole] = now.Whole;
        foreach (string name in before.Names)
            if (now.Find(name) is { } frame) successors[before.Find(name)!] = frame;
    }

    private static FrameSheet SheetOf(string name, PaintedSheet painted)
    {
        var texture = new Texture(painted.Width, painted.Height, painted.ReadPixels, name) { HasMipmaps = true, IsOnlyShown = true };
        if (Drawing.Device != null) texture.PaintAhead();
        Sprite[] frames = Array.ConvertAll(painted.Frames, frame =>
            new Sprite(texture, frame.Min, frame.Size, frame.Origin / frame.Size, SheetPainter.Scale * StepsPerUnit));
        return new FrameSheet(name, frames[0], Array.ConvertAll(painted.Frames[1..], static frame => frame.Name), frames[1..]);
    }

    /// <summary>
    /// Read once and shared. Null when there is no such file; a broken one gives <see cref="Pictures.StandIn"/>.
    /// </summary>
    public static Texture? LoadTexture(string name)
    {
        if (textures.TryGetValue(name, out Texture? known) && (known == null || known.Exists())) return known;
        return textures[name] = Exists(name) ? Pictures.LoadMeanwhile(PathOf(name)) : null;
    }

    /// <summary>The whole picture as a sprite; null when there is no such file.</summary>
    public static Sprite? LoadSprite(string name, float pixelsPerUnit = 100)
    {
        if (LoadTexture(name) is not { } texture) return null;
        if (sprites.TryGetValue((name, pixelsPerUnit), out Sprite? known) && known.Texture == texture) return known;
        return sprites[(name, pixelsPerUnit)] = new Sprite(texture, pixelsPerUnit);
    }
}
