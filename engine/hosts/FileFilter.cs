namespace Tessaroon.Engine;

/// <summary>The files that a dialog offers; extensions are written without their dot.</summary>
public readonly record struct FileFilter(string Description, params string[] Extensions);
