namespace Tessaroon;

/// <summary>
/// The keys of a <see cref="PropertyMap{T}"/> in order. Immutable, so that all events of a type can share an instance.
/// </summary>
public sealed class PropertyKeys
{
    public static readonly PropertyKeys None = new([]);

    private readonly string[] names;
    private readonly Dictionary<string, int> indices;

    public PropertyKeys(string[] names)
    {
        this.names = names;
        indices = new Dictionary<string, int>(names.Length);
        for (int i = 0; i < names.Length; i++) indices.Add(names[i], i);
    }

    public int Count => names.Length;
    public IReadOnlyList<string> Names => names;

    public string this[int index] => names[index];

    /// <summary>-1 when the key is not among them.</summary>
    public int IndexOf(string key) => indices.TryGetValue(key, out int index) ? index : -1;

    public PropertyKeys With(string key) => new([.. names, key]);

    public PropertyKeys Without(int index) => new([.. names[..index], .. names[(index + 1)..]]);
}
