using System.Collections.Concurrent;
using System.Text;
using System.Xml;

namespace Tessaroon.Engine;

/// <summary>Paints the drawings that ship with the game and caches them on disk, because painting takes long.</summary>
public static class DrawingCache
{
    /// <summary>A lock for each drawing, so that threads only wait for the drawing that they need.</summary>
    private static readonly ConcurrentDictionary<string, Lock> locks = [];
    /// <summary>
    /// Whether painting in the background has left garbage: hundreds of megabytes, which could otherwise stay until the program
    /// ends.
    /// </summary>
    private static volatile bool hasGarbage;
    /// <summary>Set when writing fails because the disk is full. Nothing more is cached in this run.</summary>
    private static volatile bool isDiskFull;

    /// <summary>Folder of the cache; null to keep drawings in memory only.</summary>
    public static string? Folder { get; set; }

    /// <summary>
    /// Paints the drawings in some folders on another thread if they can be cached and aren't yet, so that no scene has to wait
    /// for them. Paints one at a time, since each may take hundreds of megabytes. If a scene needs a drawing sooner, it paints it
    /// itself.
    /// </summary>
    public static void PaintInBackground(params string[] folders)
    {
        if (Folder == null) return;
        string[] names = [.. folders.SelectMany(static folder => Content.NamesIn(folder).Select(name => $"{folder}/{name}"))];
        new Thread(() =>
        {
            foreach (string name in names) PaintToCache(name);
        }) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Drawings" }.Start();
    }

    /// <summary>
    /// Paints the drawings of a scene that is about to be built, in parallel on other threads, while the game continues. The task
    /// is already completed if all of them are cached, or if there is no <see cref="Folder"/>.
    /// </summary>
    /// <param name="pictureNames">Names of pictures, as for <see cref="Content.FindSprite"/>.</param>
    public static Task PaintAsync(IEnumerable<string> pictureNames)
    {
        if (Folder == null) return Task.CompletedTask;
        return Task.WhenAll(pictureNames.Select(DrawingNameOf).OfType<string>().Distinct().Where(static name => !IsCached(name))
            .Select(static name => Task.Run(() => PaintToCache(name))));
    }

    /// <summary>The drawing that a picture belongs to; null if it isn't part of a drawing.</summary>
    private static string? DrawingNameOf(string pictureName)
    {
        if (Content.Exists(pictureName + ".svg")) return pictureName;
        return pictureName.LastIndexOf('/') is > 0 and var slash && Content.Exists(pictureName[..slash] + ".svg") ? pictureName[..slash] : null;
    }

    private static bool IsCached(string name) => File.Exists(CachePathOf(name, File.ReadAllText(Content.PathOf(name + ".svg"))));

    private static void PaintToCache(string name)
    {
        try
        {
            if (IsCached(name) || !CanCache()) return;
            Get(name, File.ReadAllText(Content.PathOf(name + ".svg")));
            hasGarbage = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or XmlException or FormatException)
        {
            // Content.LoadDrawing reports the problem when the drawing is needed.
        }
    }

    /// <summary>
    /// Called between two scenes, when no song plays, because the program and its sound stop for a tenth of a second.
    /// </summary>
    internal static void CollectGarbage()
    {
        if (!hasGarbage) return;
        hasGarbage = false;
        Garbage.CollectAll();
    }

    private static string CachePathOf(string name, string svg)
    {
        string hash = Md5.Hex(Encoding.UTF8.GetBytes(svg))[..12];
        return Path.Combine(Folder!, $"{name.Replace('/', '-')}.{hash}");
    }

    internal static PaintedSheet Get(string name, string svg)
    {
        if (Folder == null) return SheetPainter.Paint(svg);
        lock (locks.GetOrAdd(name, static _ => new Lock()))
        {
            string path = CachePathOf(name, svg);
            if (PaintedSheet.Read(path) is { } cached) return cached;
            PaintedSheet painted = SheetPainter.Paint(svg);
            try
            {
                if (CanCache()) SaveToCache(painted, path);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The drawing is painted again next time.
                if (DiskSpace.IsDiskFullError(error)) DisableAndClear(Folder);
            }
            return painted;
        }
    }

    /// <summary>Whether the disk has enough space. The saves are on the same disk and more important than this cache.</summary>
    private static bool CanCache() => !isDiskFull && DiskSpace.IsAmple(Path.GetDirectoryName(Folder)!);

    private static void SaveToCache(PaintedSheet painted, string path)
    {
        Directory.CreateDirectory(Folder!);
        string oldVersionsPattern = Path.GetFileNameWithoutExtension(path) + ".*";
        foreach (string old in Directory.EnumerateFiles(Folder!, oldVersionsPattern)) File.Delete(old);
        painted.Save(path);
    }

    /// <summary>Deletes the cached drawings. Other files, which players may keep in this folder, stay.</summary>
    private static void DisableAndClear(string folder)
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
                // Another thread may be reading the file.
            }
        }
    }
}
