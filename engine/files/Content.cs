namespace Tessaroon.Engine;

/// <summary>What ships with the game, read by its path inside the content folder, with "/" between folders.</summary>
public static partial class Content
{
    /// <summary>The folder beside the program, or, when it runs from its sources, the nearest one above.</summary>
    public static string Root { get; set; } = FindRoot();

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
}
