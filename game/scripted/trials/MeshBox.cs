namespace Tessaroon;

/// <summary>Marks the arms of an old tile. It does nothing yet.</summary>
public sealed class MeshBox : Component;
