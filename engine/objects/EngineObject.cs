namespace Tessaroon.Engine;

/// <summary>
/// Base class of everything that can be destroyed: scene objects, components, textures, meshes, sounds. References may outlive
/// their object, so check stored ones with <see cref="Existence.Exists"/> or <see cref="Existence.OrNull"/>, never by comparing
/// with null.
/// </summary>
public abstract class EngineObject
{
    private static int lastId;

    /// <summary>Increases with every object created, so it also tells which of two objects is older.</summary>
    [NotCopied] public readonly int Id = Interlocked.Increment(ref lastId);

    [field: NotCopied] public bool IsDestroyed { get; private protected set; }
}
