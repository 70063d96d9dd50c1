namespace Tessaroon.Engine;

/// <summary>A typeface by family and weight; what it lacks is looked up in the system's fonts.</summary>
public sealed record Font(string Family, int Weight)
{
    public static readonly Font Regular = new("OpenSans", 400);
    public static readonly Font SemiBold = new("OpenSans", 600);
    public static readonly Font Bold = new("OpenSans", 700);
}
