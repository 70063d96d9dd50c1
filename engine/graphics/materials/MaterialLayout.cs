namespace Tessaroon.Engine;

/// <summary>
/// Which values a material holds, in the order in which they were first set. Materials that set the same values in the
/// same order share their layout.
/// </summary>
internal sealed class MaterialLayout
{
    private readonly int[] ids;
    private readonly Dictionary<int, MaterialLayout> extensions = [];

    private MaterialLayout(int[] ids) => this.ids = ids;

    public static MaterialLayout Empty { get; } = new([]);

    public int Count => ids.Length;
    public ReadOnlySpan<int> Ids => ids;

    /// <summary>The index of the value, or -1 if it isn't set.</summary>
    public int IndexOf(int id) => Ids.IndexOf(id);

    /// <summary>The layout with one more value at its end.</summary>
    public MaterialLayout With(int id)
    {
        lock (extensions)
            return extensions.TryGetValue(id, out MaterialLayout? cached) ? cached : extensions[id] = new MaterialLayout([.. ids, id]);
    }
}
