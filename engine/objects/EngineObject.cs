namespace Tessaroon.Engine;

/// <summary>
/// What can be destroyed: scene objects, components, textures, meshes. References outlive the thing they point to, so
/// callers ask <see cref="Existence.Exists"/> (or <see cref="Existence.OrNull"/>) and never compare a kept reference with null.
/// </summary>
public abstract class EngineObject
{
    private static int lastId;

    /// <summary>Grows with every object made, so it also tells which of two is the older one.</summary>
    [NotCopied] public readonly int Id = Interlocked.Increment(ref lastId);

    [field: NotCopied] public bool IsDestroyed { get; private protected set; }
}
