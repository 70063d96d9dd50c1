using System.Collections.Concurrent;
using System.Text;
using System.Xml;

namespace Tessaroon.Engine;

/// <summary>Paints the drawings that ship with the game, and keeps them on the disk between runs, since painting takes long.</summary>
public static class PaintedDrawings
{
    /// <summary>One for each drawing: who needs one that is being painted waits for that one only.</summary>
    private static readonly ConcurrentDictionary<string, Lock> painting = [];
    /// <summary>Painting ahead has left hundreds of megabytes, which the first session would keep to its end.</summary>
    private static volatile bool hasGarbage;
    /// <summary>Found out by writing: nothing more is kept in this run.</summary>
    private static volatile bool isDiskFull;

    /// <summary>Without one they are kept in memory only.</summary>
    public static string? Folder { get; set; }

    /// <summary>
    /// Paints what some folders hold on another thread, once after each change, so that no scene waits for it. One by one, since each
    /// may take some hundred megabytes; what a scene needs sooner it paints itself.
    /// </summary>
    public static void PaintAhead(params string[] folders)
    {
        if (Folder == null) return;
        string[] names = [.. folders.SelectMany(static folder => Content.NamesIn(folder).Select(name => $"{folder}/{name}"))];
        new Thread(() =>
        {
            foreach (string name in names) PaintForLater(name);
        }) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Drawings" }.Start();
    }

    /// <summary>
    /// Paints the drawings of a scene that is about to be built while frames go on, each on a thread of its own. Done at once when
    /// all of them are painted already.
    /// </summary>
    /// <param name="pictures">As <see cref="Content.FindSprite"/> takes them.</param>
    public static Task PaintMeanwhile(IEnumerable<string> pictures)
    {
        if (Folder == null) return Task.CompletedTask;
        return Task.WhenAll(pictures.Select(DrawingOf).OfType<string>().Distinct().Where(static name => !IsPainted(name))
            .Select(static name => Task.Run(() => PaintForLater(name))));
    }

    /// <summary>Null for what is no drawing.</summary>
    private static string? DrawingOf(string picture)
    {
        if (Content.Exists(picture + ".svg")) return picture;
        return picture.LastIndexOf('/') is > 0 and var slash && Content.Exists(picture[..slash] + ".svg") ? picture[..slash] : null;
    }

    private static bool IsPainted(string name) => File.Exists(PaintedPathOf(name, File.ReadAllText(Content.PathOf(name + ".svg"))));

    private static void PaintForLater(string name)
    {
        try
        {
            if (IsPainted(name) || !CanKeep()) return;
            Get(name, File.ReadAllText(Content.PathOf(name + ".svg")));
            hasGarbage = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or XmlException or FormatException)
        {
            // Whoever needs the drawing says what is wrong with it.
        }
    }

    /// <summary>By a change of scene, when no song plays: it takes a tenth of a second, and the sound stands still with all else.</summary>
    internal static void ClearAwayGarbage()
    {
        if (!hasGarbage) return;
        hasGarbage = false;
        Garbage.ClearAway();
    }

    private static string PaintedPathOf(string name, string svg)
    {
        string mark = Md5.Hex(Encoding.UTF8.GetBytes(svg))[..12];
        return Path.Combine(Folder!, $"{name.Replace('/', '-')}.{mark}");
    }

    internal static PaintedSheet Get(string name, string svg)
    {
        if (Folder == null) return SheetPainter.Paint(svg);
        lock (painting.GetOrAdd(name, static _ => new Lock()))
        {
            string path = PaintedPathOf(name, svg);
            if (PaintedSheet.Read(path) is { } known) return known;
            PaintedSheet painted = SheetPainter.Paint(svg);
            try
            {
                if (CanKeep()) Keep(painted, path);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // It is painted again next time.
                if (DiskSpace.IsUsedUp(error)) GiveRoomBack(Folder);
            }
            return painted;
        }
    }

    /// <summary>The saves lie beside these, and their room comes first.</summary>
    private static bool CanKeep() => !isDiskFull && DiskSpace.IsAmple(Path.GetDirectoryName(Folder)!);

    private static void Keep(PaintedSheet painted, string path)
    {
        Directory.CreateDirectory(Folder!);
        string before = Path.GetFileNameWithoutExtension(path) + ".*";
        foreach (string old in Directory.EnumerateFiles(Folder!, before)) File.Delete(old);
        painted.Save(path);
    }

    /// <summary>Somebody may keep files of his own there: those stay.</summary>
    private static void GiveRoomBack(string folder)
    {
        isDiskFull = true;
        Log.Message($"The disk is full: drawings are no longer kept in {folder}");
        string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder) : [];
        foreach (string file in files.Where(static file => PaintedSheet.Read(file) != null))
        {
            try
            {
                File.Delete(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Another thread reads it just now.
            }
        }
    }
}
