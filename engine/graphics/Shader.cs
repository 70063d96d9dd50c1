namespace Tessaroon.Engine;

/// <summary>A drawing program, known by its name; its text lies under the content's shader folder.</summary>
public sealed class Shader
{
    private static readonly Dictionary<string, int> propertyIds = [];
    private static readonly List<string> propertyNames = [];
    private static readonly Dictionary<string, Shader> shaders = [];

    private Shader(string name) => Name = name;

    public string Name { get; }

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
        {
            if (propertyIds.TryGetValue(name, out int id)) return id;
            propertyNames.Add(name);
            return propertyIds[name] = propertyNames.Count - 1;
        }
    }

    public static string PropertyName(int id)
    {
        lock (propertyIds) return propertyNames[id];
    }
}
