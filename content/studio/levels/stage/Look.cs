namespace Tessaroon.Studio;

/// <summary>
/// How one part of a level looks: the colours of road and sky, the camera's zoom in percent, and what hangs far behind.
/// </summary>
public sealed record Look(string Road, string Sky, double Zoom)
{
    public double TurnDeg { get; init; }
    /// <summary>How long the camera takes.</summary>
    public double Beats { get; init; } = 4;
    /// <summary>Where the pace changes the view widens this many beats before.</summary>
    public double EarlyBeats { get; init; }
    /// <summary>One of <see cref="FarPlanets"/>.</summary>
    public string Planet { get; init; } = "";
    /// <summary>Its place in the view, which is ten units high, seen from the middle.</summary>
    public (double X, double Y) PlanetAt { get; init; }
    public double PlanetSize { get; init; } = 100;
    /// <summary>The colour of the planet and of the light in which the part begins.</summary>
    public string Tint { get; init; } = "ffffff";
}
