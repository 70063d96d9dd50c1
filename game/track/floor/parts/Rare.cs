namespace Tessaroon;

/// <summary>
/// What most of thousands of tiles do not need: until something is written they all read one and the same part with the usual values.
/// </summary>
internal struct Rare<T> where T : class, new()
{
    private static readonly T usual = new();

    private T? own;

    /// <summary>For reading.</summary>
    public readonly T Now => own ?? usual;

    /// <summary>For writing; ask first whether the value is another one.</summary>
    public T Own => own ??= new T();
}
