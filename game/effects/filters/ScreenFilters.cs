namespace Tessaroon;

/// <summary>
/// The pack of screen filters. Each shader of its folder is one, and the properties it declares are what levels may set.
/// Names come from level files, so they are only ever looked up here.
/// </summary>
public static class ScreenFilters
{
    /// <summary>Level files and the editor's texts put it before each name.</summary>
    public const string Prefix = "ScreenFilter_";
    private const string Folder = "Filters";

    private static readonly Dictionary<string, Shader> shaders = Content.NamesIn($"shaders/{Folder}")
        .ToDictionary(static name => Prefix + name, static name => Shader.Find($"{Folder}/{name}"));

    public static IReadOnlyCollection<string> Names => shaders.Keys;

    /// <summary>Null for a name that is not in the pack.</summary>
    public static Shader? Find(string name) => shaders.GetValueOrDefault(name);

    /// <summary>What levels may set, in order; names that begin with "_" are the program's own.</summary>
    public static IReadOnlyList<ShaderProperty> FieldsOf(Shader filter) =>
        [.. filter.Properties.Where(static property => !property.Name.StartsWith('_'))];
}
