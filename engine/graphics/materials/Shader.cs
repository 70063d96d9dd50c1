namespace Tessaroon.Engine;

/// <summary>A shader, found by its name; its source is in the content's shader folder.</summary>
public sealed class Shader
{
    private static readonly Dictionary<string, int> propertyIds = [];
    private static readonly Dictionary<string, Shader> shaders = [];

    private ShaderSource? source;

    private Shader(string name) => Name = name;

    internal static int MainTextureId { get; } = PropertyId("_MainTex");

    public string Name { get; }
    /// <summary>The shader's properties, except textures, in the order in which its source declares them.</summary>
    public IReadOnlyList<ShaderProperty> Properties => Source.Properties;
    public int PassCount => Source.Passes.Count;

    /// <summary>The parsed source, read on first use.</summary>
    internal ShaderSource Source => source ??= ShaderSource.Load(Name);

    /// <summary>The programs that the drawing device has compiled from this shader.</summary>
    internal object? Program { get; set; }

    /// <summary>Called if the device can't compile the shader, which then copies its picture unchanged.</summary>
    internal void UseFallback() => source = ShaderSource.MakeFallback();

    /// <summary>Never returns null: a missing or broken shader is logged once and copies its picture unchanged.</summary>
    public static Shader Find(string name)
    {
        lock (shaders)
            return shaders.TryGetValue(name, out Shader? cached) ? cached : shaders[name] = new Shader(name);
    }

    /// <summary>The number of a property name. Look it up once and use it every frame.</summary>
    public static int PropertyId(string name)
    {
        lock (propertyIds)
            return propertyIds.TryGetValue(name, out int id) ? id : propertyIds[name] = propertyIds.Count;
    }
}
