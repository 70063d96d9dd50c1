namespace Tessaroon;

/// <summary>
/// All screen filters. Each shader in the folder is a filter, and levels can set its properties, except internal ones. Names come
/// from level files, so they are only looked up in this list.
/// </summary>
public static class ScreenFilters
{
    /// <summary>Prefix of filter names in level files, except in SetFilter events.</summary>
    public const string Prefix = "ScreenFilter_";
    private const string Folder = "Filters";

    private static readonly Dictionary<string, Shader> shaders = Content.NamesIn($"shaders/{Folder}")
        .ToDictionary(static name => Prefix + name, static name => Shader.Find($"{Folder}/{name}"));

    public static IReadOnlyCollection<string> Names => shaders.Keys;

    /// <summary>Null if there is no filter of this name.</summary>
    public static Shader? Find(string name) => shaders.GetValueOrDefault(name);

    /// <summary>The properties that levels can set, in the shader's order. Names that begin with "_" are internal.</summary>
    public static IReadOnlyList<ShaderProperty> FieldsOf(Shader filter) =>
        [.. filter.Properties.Where(static property => !property.Name.StartsWith('_'))];
}
