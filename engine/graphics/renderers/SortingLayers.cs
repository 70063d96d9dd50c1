namespace Tessaroon.Engine;

/// <summary>The named layers that everything drawn is sorted into, from back to front. The game declares them once.</summary>
public static class SortingLayers
{
    private static string[] names = [""];

    public static void Declare(params string[] backToFront) => names = backToFront;

    /// <summary>From back to front.</summary>
    public static IReadOnlyList<string> Names => names;

    public static int IndexOf(string name)
    {
        int index = Array.IndexOf(names, name);
        if (index >= 0) return index;
        Log.Warning($"No sorting layer is called \"{name}\"; \"{names[0]}\" takes its place");
        return 0;
    }

    public static string NameOf(int layer) => names[layer];
}
