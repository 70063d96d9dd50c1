namespace Tessaroon;

/// <summary>
/// Rarely used fields of a tile, allocated on first write. Until then all tiles share one instance with the default values.
/// </summary>
internal struct LazyFields<T> where T : class, new()
{
    private static readonly T defaults = new();

    private T? allocated;

    /// <summary>For reading only, because the instance may be shared.</summary>
    public readonly T Value => allocated ?? defaults;

    /// <summary>For writing. Allocates the instance, so check first whether the value changes.</summary>
    public T Writable => allocated ??= new T();
}
