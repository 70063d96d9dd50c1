using System.Runtime.InteropServices;
using System.Text;

namespace Tessaroon;

/// <summary>Reads and writes whole files; texts are in UTF-8 by default. Thread-safe.</summary>
public static class QelFile
{
    /// <summary>UTF-8 with a byte-order mark, as in level and save files.</summary>
    public static readonly Encoding NonSwitchDefaultEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: true);

    public static bool Exists(string? path) => File.Exists(path);

    /// <summary>A byte-order mark in the file takes precedence over the given encoding.</summary>
    public static string ReadAllText(string path, Encoding? encoding = null)
    {
        byte[] bytes = File.ReadAllBytes(path);
        // StreamReader detects the encoding too, but holds the text twice, and that of the largest levels takes a hundred
        // megabytes.
        if (bytes is [0xEF, 0xBB, 0xBF, ..]) return Encoding.UTF8.GetString(bytes.AsSpan(3));
        if (bytes is [0xFE, 0xFF, ..] or [0xFF, 0xFE, ..] or [0, 0, 0xFE, 0xFF, ..])
            return new StreamReader(new MemoryStream(bytes)).ReadToEnd();
        return (encoding ?? NonSwitchDefaultEncoding).GetString(bytes);
    }

    /// <summary>Replaces an existing file only once the new one is complete.</summary>
    /// <param name="followsLink">See <see cref="SafeFile.Write"/>.</param>
    public static void WriteAllText(string path, string text, Encoding? encoding = null, bool followsLink = false) =>
        SafeFile.WriteAllText(path, text, encoding ?? NonSwitchDefaultEncoding, followsLink);

    /// <summary>
    /// Doesn't throw exceptions. If reading fails, the result is empty, and the status is UnauthorizedAccess or, for any other
    /// reason, Error.
    /// </summary>
    public static byte[] ReadAllBytes(string path, out LoadResult status)
    {
        status = LoadResult.Error;
        try
        {
            byte[] bytes = File.ReadAllBytes(path);
            status = LoadResult.Successful;
            return bytes;
        }
        catch (UnauthorizedAccessException error)
        {
            status = LoadResult.UnauthorizedAccess;
            Log.Warning($"QelIO ReadAllBytes: UnauthorizedAccessException - {error.Message}");
        }
        catch (Exception error)
        {
            Log.Warning($"QelIO ReadAllBytes: Error - {error.Message}");
        }
        return [];
    }

    /// <summary>
    /// Whether a file, or the target of a link, has any content. Pipes and devices have none. Check this for files of unknown
    /// origin: reading from a pipe or device may never end.
    /// </summary>
    public static bool HasContent(string path) =>
        // Call File.Exists first: unlike the others, it accepts any text as a path.
        File.Exists(path)
        && (File.ResolveLinkTarget(path, returnFinalTarget: true) ?? new FileInfo(path)) is FileInfo { Exists: true, Length: > 0 };

    public static void WriteAllBytes(string path, byte[] bytes) => File.WriteAllBytes(path, bytes);
    public static void Copy(string source, string destination, bool overwrite = false) =>
        File.Copy(source, destination, overwrite);
    public static void Delete(string path) => File.Delete(path);
    public static FileStream Create(string path) => File.Create(path);

    public static string HashOf(string text) => Md5.Hex(MemoryMarshal.AsBytes(text.AsSpan()));

    /// <summary>Hash of a file's text; null if the file is missing, empty or unreadable.</summary>
    public static string? HashOfFile(string path)
    {
        try
        {
            return HasContent(path) ? HashOf(ReadAllText(path)) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool HaveSameContent(string pathA, string pathB)
    {
        if (Path.GetFullPath(pathA) == Path.GetFullPath(pathB)) return true;
        if (new FileInfo(pathA).Length != new FileInfo(pathB).Length) return false;
        using FileStream a = File.OpenRead(pathA), b = File.OpenRead(pathB);
        byte[] partA = new byte[1 << 16], partB = new byte[1 << 16];
        while (true)
        {
            int read = a.ReadAtLeast(partA, partA.Length, throwOnEndOfStream: false);
            b.ReadAtLeast(partB, partB.Length, throwOnEndOfStream: false);
            if (!partA.AsSpan(0, read).SequenceEqual(partB.AsSpan(0, read))) return false;
            if (read < partA.Length) return true;
        }
    }
}
