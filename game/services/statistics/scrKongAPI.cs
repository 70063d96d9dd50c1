namespace Tessaroon;

/// <summary>Statistics of a web portal; only a browser build has one.</summary>
public static class scrKongAPI
{
    public static void Submit(string name, int value) { }
}
