namespace Tessaroon;

/// <summary>
/// Rarely used fields of a tile, allocated on first write. Until then all tiles share one instance with the default values.
/// </summary>
internal struct Rare<T> where T : class, new()
{
    private static readonly T usual = new();

    private T? own;

    /// <summary>For reading only, because the instance may be shared.</summary>
    public readonly T Now => own ?? usual;

    /// <summary>For writing. Allocates the instance, so check first whether the value changes.</summary>
    public T Own => own ??= new T();
}
