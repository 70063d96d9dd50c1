using System.Security.Cryptography;
using System.Text;
using System.Xml;

namespace Tessaroon.Engine;

// Many-coloured drawings: SVG files, painted into sheets of frames.
public static partial class Content
{
    /// <summary>A drawing's steps in one unit of the world, as with pictures.</summary>
    private const float StepsPerUnit = 100;

    private static readonly Lock painting = new();
    private static readonly Dictionary<string, (FrameSheet? Sheet, DateTime Time)> drawings = [];

    /// <summary>Keeps painted drawings between runs, since painting takes long; none keeps them in memory only.</summary>
    public static string? PaintedFolder { get; set; }

    /// <summary>
    /// The drawing of a name without its ending; one that has changed since is read anew. Null, and a line in the log, when it
    /// is missing or broken.
    /// </summary>
    public static FrameSheet? LoadDrawing(string name)
    {
        string path = PathOf(name + ".svg");
        DateTime time = File.GetLastWriteTimeUtc(path);
        if (drawings.TryGetValue(name, out (FrameSheet? Sheet, DateTime Time) known) && known.Time == time) return known.Sheet;
        FrameSheet? sheet = null;
        try
        {
            sheet = SheetOf(name, Paint(name, File.ReadAllText(path)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or XmlException or FormatException)
        {
            Log.Warning($"{path}: this drawing cannot be shown ({error.Message})");
        }
        drawings[name] = (sheet, time);
        return sheet;
    }

    /// <summary>
    /// A picture by its path: "figures/sef/idle-0" is a frame of a drawing, "figures/sef" the drawing itself, and what has an
    /// ending a picture file. Null, and a line in the log, when there is none.
    /// </summary>
    public static Sprite? FindSprite(string name)
    {
        if (Path.HasExtension(name))
        {
            if (LoadSprite(name) is { } picture) return picture;
        }
        else if (Exists(name + ".svg")) return LoadDrawing(name)?.Whole;
        else if (name.LastIndexOf('/') is > 0 and var slash && Exists(name[..slash] + ".svg")
            && LoadDrawing(name[..slash])?.Find(name[(slash + 1)..]) is { } frame) return frame;
        Log.Warning($"There is no picture called \"{name}\"");
        return null;
    }

    /// <summary>Paints what a folder holds on another thread, once after each change, so that no scene waits for it.</summary>
    public static void PaintAhead(string folder)
    {
        if (PaintedFolder == null) return;
        string[] names = [.. NamesIn(folder).Select(name => $"{folder}/{name}")];
        new Thread(() =>
        {
            bool hasPainted = false;
            foreach (string name in names)
            {
                try
                {
                    string svg = File.ReadAllText(PathOf(name + ".svg"));
                    if (File.Exists(PaintedPathOf(name, svg))) continue;
                    Paint(name, svg);
                    hasPainted = true;
                }
                catch (Exception error) when (
                    error is IOException or UnauthorizedAccessException or XmlException or FormatException)
                {
                    // Whoever needs the drawing says what is wrong with it.
                }
            }
            // Painting takes hundreds of megabytes, which the first session would keep to its end.
            if (hasPainted) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        }) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Drawings" }.Start();
    }

    /// <summary>When the file behind a picture of <see cref="FindSprite"/> was written.</summary>
    internal static DateTime LastChangeOf(string picture)
    {
        if (Path.HasExtension(picture)) return File.GetLastWriteTimeUtc(PathOf(picture));
        string drawing = Exists(picture + ".svg") ? picture : picture[..Math.Max(0, picture.LastIndexOf('/'))];
        return File.GetLastWriteTimeUtc(PathOf(drawing + ".svg"));
    }

    private static string PaintedPathOf(string name, string svg)
    {
        string mark = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(svg)))[..12];
        return Path.Combine(PaintedFolder!, $"{name.Replace('/', '-')}.{mark}");
    }

    private static PaintedSheet Paint(string name, string svg)
    {
        if (PaintedFolder == null) return SheetPainter.Paint(svg);
        lock (painting)
        {
            string path = PaintedPathOf(name, svg);
            if (PaintedSheet.Read(path) is { } known) return known;
            PaintedSheet painted = SheetPainter.Paint(svg);
            try
            {
                Directory.CreateDirectory(PaintedFolder);
                string before = Path.GetFileNameWithoutExtension(path) + ".*";
                foreach (string old in Directory.EnumerateFiles(PaintedFolder, before)) File.Delete(old);
                painted.Save(path);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // It is painted again next time.
            }
            return painted;
        }
    }

    private static FrameSheet SheetOf(string name, PaintedSheet painted)
    {
        var texture = new Texture(painted.Width, painted.Height, painted.ReadPixels, name) { HasMipmaps = true };
        Sprite[] frames = Array.ConvertAll(painted.Frames, frame =>
            new Sprite(texture, frame.Min, frame.Size, frame.Origin / frame.Size, SheetPainter.Scale * StepsPerUnit));
        return new FrameSheet(name, frames[0], Array.ConvertAll(painted.Frames[1..], static frame => frame.Name), frames[1..]);
    }
}
