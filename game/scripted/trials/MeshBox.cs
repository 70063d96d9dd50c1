namespace Tessaroon;

/// <summary>Marks the arms of a <see cref="FloorMeshOld"/>. It does nothing yet.</summary>
public sealed class MeshBox : Component;
