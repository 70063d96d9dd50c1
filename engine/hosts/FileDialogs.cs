namespace Tessaroon.Engine;

/// <summary>The system's dialogs for choosing files. A host without a window has none: nothing is chosen there.</summary>
public static class FileDialogs
{
    public delegate string? Opener(string title, string folder, string description, string[] extensions);

    internal static Opener? OpenerOfHost { get; set; }

    /// <summary>The path of one existing file, or null.</summary>
    public static string? Open(string title, string folder, string description, string[] extensions) =>
        OpenerOfHost?.Invoke(title, folder, description, extensions);
}
