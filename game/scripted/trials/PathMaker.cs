namespace Tessaroon;

/// <summary>Marks what lays a road. It does nothing yet.</summary>
public sealed class PathMaker : Component;
