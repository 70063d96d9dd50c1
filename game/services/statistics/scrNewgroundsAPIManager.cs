namespace Tessaroon;

/// <summary>Medals of a web portal; only a browser build has one.</summary>
public static class scrNewgroundsAPIManager
{
    public static void StaticCheckMedals() { }
}
