namespace Tessaroon;

/// <summary>The scripts that levels can use by name. Names come from level files, so only listed ones are created.</summary>
public static class LevelScripts
{
    private static readonly Dictionary<string, Func<Level>> factories = new()
    {
        [nameof(Level)] = static () => new Level(),
        [nameof(LevelPalette)] = static () => new LevelPalette(),
        [nameof(LevelML)] = static () => new LevelML(),
    };

    /// <summary>Null if the name is empty or not listed.</summary>
    public static Level? Make(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (factories.TryGetValue(name, out Func<Level>? make)) return make();
        Log.Warning($"The level asks for a script \"{name}\", which does not exist; it runs without one");
        return null;
    }
}
