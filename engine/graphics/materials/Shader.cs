namespace Tessaroon.Engine;

/// <summary>A drawing program, known by its name; its text lies under the content's shader folder.</summary>
public sealed class Shader
{
    private static readonly Dictionary<string, int> propertyIds = [];
    private static readonly Dictionary<string, Shader> shaders = [];

    private ShaderText? text;

    private Shader(string name) => Name = name;

    internal static int MainTexture { get; } = PropertyId("_MainTex");

    public string Name { get; }
    /// <summary>In the order in which its text declares them.</summary>
    public IReadOnlyList<ShaderProperty> Properties => Text.Properties;
    public int PassCount => Text.Passes.Count;

    /// <summary>Read on first use.</summary>
    internal ShaderText Text => text ??= ShaderText.Load(Name);

    /// <summary>What the drawing device has compiled from it.</summary>
    internal object? Program { get; set; }

    /// <summary>The device could not use its text.</summary>
    internal void FallBack() => text = ShaderText.Unchanged();

    /// <summary>Always gives a shader; one without a text copies the picture unchanged and is logged once.</summary>
    public static Shader Find(string name)
    {
        lock (shaders)
            return shaders.TryGetValue(name, out Shader? known) ? known : shaders[name] = new Shader(name);
    }

    /// <summary>A number for a property name, to look it up once and use it every frame.</summary>
    public static int PropertyId(string name)
    {
        lock (propertyIds)
            return propertyIds.TryGetValue(name, out int id) ? id : propertyIds[name] = propertyIds.Count;
    }
}
