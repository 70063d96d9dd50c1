namespace Tessaroon;

/// <summary>A line of <see cref="FileWindow"/>.</summary>
public readonly record struct FolderEntry(string Name, bool IsFolder);
