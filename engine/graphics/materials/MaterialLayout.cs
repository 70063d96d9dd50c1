namespace Tessaroon.Engine;

/// <summary>
/// Which values a material holds, in the order in which they were first set. Materials that set the same values in the
/// same order share their layout, and with it the way to their shader's order.
/// </summary>
internal sealed class MaterialLayout
{
    private readonly int[] ids;
    private readonly Dictionary<int, MaterialLayout> extended = [];
    private ShaderText? placedFor;
    private int[] places = [];

    private MaterialLayout(int[] ids) => this.ids = ids;

    public static MaterialLayout Empty { get; } = new([]);

    public int Count => ids.Length;

    /// <summary>The value's place among those set, or -1.</summary>
    public int IndexOf(int id)
    {
        for (int i = 0; i < ids.Length; i++)
            if (ids[i] == id) return i;
        return -1;
    }

    public int IdAt(int index) => ids[index];

    /// <summary>The layout with one more value at its end.</summary>
    public MaterialLayout With(int id)
    {
        lock (extended)
            return extended.TryGetValue(id, out MaterialLayout? known) ? known : extended[id] = new MaterialLayout([.. ids, id]);
    }

    /// <summary>For each property of a shader the place of its value, or -1 where its default holds.</summary>
    public int[] PlacesFor(ShaderText text)
    {
        if (placedFor == text) return places;
        places = text.Properties.Select(property => IndexOf(property.Id)).ToArray();
        placedFor = text;
        return places;
    }
}
