namespace Tessaroon;

/// <summary>Marks objects that lay a path. It does nothing yet.</summary>
public sealed class PathMaker : Component;
