using System.Text;

namespace Tessaroon;

/// <summary>Replaces a whole file in one step: after a crash or on a full disk either the old or the new one is there.</summary>
public static class SafeFile
{
    private const string UnfinishedSuffix = ".new";

    public static void WriteAllText(string path, string text, Encoding encoding) =>
        Write(path, stream =>
        {
            stream.Write(encoding.GetPreamble());
            stream.Write(encoding.GetBytes(text));
        });

    public static void Copy(string source, string destination) =>
        Write(destination, stream =>
        {
            using FileStream original = File.OpenRead(source);
            original.CopyTo(stream);
        });

    /// <summary>Lets the caller fill a new file, which takes the old one's place when it is complete and on the disk.</summary>
    public static void Write(string path, Action<FileStream> fill)
    {
        string unfinished = path + UnfinishedSuffix;
        try
        {
            using (FileStream stream = File.Create(unfinished))
            {
                fill(stream);
                stream.Flush(flushToDisk: true);
            }
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            TryDelete(unfinished);
            throw;
        }
    }

    /// <summary>A dated name beside a damaged file: renamed to it, the file stays for whoever can mend it.</summary>
    public static string AsideNameOf(string path)
    {
        string name = Path.GetFileName(path);
        int end = name.IndexOf('.');
        string aside = $"corrupted_{name[..end]}_{DateTime.Now:yyyy'-'MM'-'dd'_'HH'-'mm'-'ss}{name[end..]}";
        return QelUtils.GetAvailableDirectoryName(Path.Combine(Path.GetDirectoryName(path)!, aside));
    }

    private static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The unfinished file \"{path}\" could not be removed: {error.Message}");
        }
    }
}
