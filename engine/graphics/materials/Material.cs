using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// A shader with values for its properties. Materials have few properties, so plain lists work best. Clones share the values that
/// they were created with and only store later changes, because thousands of tiles differ in little.
/// </summary>
public sealed class Material(Shader shader) : ICopiedWithOwner
{
    private MaterialValues? packedValues;
    /// <summary>Negative to use the shader's own.</summary>
    private int renderQueue = -1;
    private Shader shader = shader;
    private SharedValues shared = SharedValues.None;
    private MaterialLayout layout = MaterialLayout.Empty;
    private Vector4[] values = [];
    /// <summary>The array is shared with clones of this material, so changes are made to a copy.</summary>
    private (int Id, Texture? Texture)[] textures = [];

    public Material(string shaderName) : this(Shader.Find(shaderName)) { }

    public Shader Shader
    {
        get => shader;
        set
        {
            shader = value;
            QueueRevision++;
        }
    }

    /// <summary>
    /// Drawing order within the same sorting layer and order, lowest first. The default is the shader's, usually 3000.
    /// </summary>
    public int RenderQueue
    {
        get => renderQueue >= 0 ? renderQueue : Shader.Source.Queue;
        set
        {
            if (renderQueue == value) return;
            renderQueue = value;
            QueueRevision++;
        }
    }

    /// <summary>Changes when any material's queue does.</summary>
    internal static int QueueRevision { get; private set; }

    /// <summary>Increases with every change of a value or texture.</summary>
    internal int Revision { get; private set; }

    /// <summary>The values in the form that the drawing device needs, updated only after a change.</summary>
    internal MaterialValues PackedValues
    {
        get
        {
            packedValues ??= new MaterialValues();
            if (!packedValues.IsUpToDate(this)) packedValues.CopyFrom(this);
            return packedValues;
        }
    }

    public float GetFloat(int id) => GetVector(id).X;
    public int GetInt(int id) => (int)GetVector(id).X;
    public Color GetColor(int id) => GetVector(id) is var v ? new Color(v.X, v.Y, v.Z, v.W) : default;
    /// <summary>The value that was set, or else the shader's default.</summary>
    public Vector4 GetVector(int id) => Find(id) ?? DefaultOf(id) ?? default;
    public Texture? GetTexture(int id)
    {
        foreach ((int entryId, Texture? texture) in textures)
            if (entryId == id) return texture;
        return null;
    }

    /// <summary>Whether the shader declares the property, or a value or texture was set for it.</summary>
    public bool Has(int id) =>
        Find(id) != null || DefaultOf(id) != null || Array.Exists(textures, entry => entry.Id == id)
        || Shader.Source.Textures.Any(entry => entry.Id == id);

    public void SetFloat(int id, float value) => SetVector(id, new Vector4(value, 0, 0, 0));
    public void SetInt(int id, int value) => SetFloat(id, value);
    public void SetColor(int id, Color color) => SetVector(id, color.ToVector4());

    public void SetVector(int id, Vector4 value)
    {
        if (Find(id) == value) return;
        int index = layout.IndexOf(id);
        if (index < 0)
        {
            index = layout.Count;
            layout = layout.With(id);
            if (index == values.Length) Array.Resize(ref values, Math.Max(2, 2 * index));
        }
        values[index] = value;
        Revision++;
    }

    public void SetTexture(int id, Texture? texture)
    {
        int index = 0;
        while (index < textures.Length && textures[index].Id != id) index++;
        if (index < textures.Length && ReferenceEquals(textures[index].Texture, texture)) return;
        textures = index == textures.Length ? [.. textures, (id, texture)] : [.. textures];
        textures[index].Texture = texture;
        Revision++;
    }

    public float GetFloat(string name) => GetFloat(Shader.PropertyId(name));
    public Color GetColor(string name) => GetColor(Shader.PropertyId(name));
    public Texture? GetTexture(string name) => GetTexture(Shader.PropertyId(name));
    public void SetFloat(string name, float value) => SetFloat(Shader.PropertyId(name), value);
    public void SetInt(string name, int value) => SetInt(Shader.PropertyId(name), value);
    public void SetColor(string name, Color color) => SetColor(Shader.PropertyId(name), color);
    public void SetVector(string name, Vector4 value) => SetVector(Shader.PropertyId(name), value);
    public void SetTexture(string name, Texture? texture) => SetTexture(Shader.PropertyId(name), texture);

    public Material Clone()
    {
        if (layout.Count > 0) (shared, layout, values) = (shared.With(layout, values), MaterialLayout.Empty, []);
        return new Material(Shader) { renderQueue = renderQueue, shared = shared, textures = textures };
    }

    /// <summary>Copies every value and texture that was set on the other material; all others stay as they are.</summary>
    public void CopyValuesFrom(Material other)
    {
        foreach (int id in other.shared.Layout.Ids) SetVector(id, other.GetVector(id));
        foreach (int id in other.layout.Ids) SetVector(id, other.GetVector(id));
        foreach ((int id, Texture? texture) in other.textures) SetTexture(id, texture);
    }

    object ICopiedWithOwner.Copy() => Clone();

    /// <summary>The value that was set here, or on the original before it was cloned; null if there is none.</summary>
    internal Vector4? Find(int id)
    {
        if (layout.IndexOf(id) is >= 0 and var own) return values[own];
        return shared.Layout.IndexOf(id) is >= 0 and var index ? shared.Values[index] : null;
    }

    private Vector4? DefaultOf(int id)
    {
        IReadOnlyList<ShaderProperty> properties = Shader.Source.Properties;
        for (int i = 0; i < properties.Count; i++)
            if (properties[i].Id == id) return properties[i].Default;
        return null;
    }
}
