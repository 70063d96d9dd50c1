namespace Tessaroon.Studio;

/// <summary>
/// The look of one part of a level: the colours of path and sky, the camera's zoom in percent, and a planet in the distance.
/// </summary>
public sealed record LevelStyle(string PathColor, string SkyColor, double Zoom)
{
    public double CameraTurnDeg { get; init; }
    /// <summary>Duration of the camera movement and the flash of light at the beginning, in beats.</summary>
    public double TransitionBeats { get; init; } = 4;
    /// <summary>
    /// The camera starts to move at least this many beats before the part. Used for parts that begin with another speed.
    /// </summary>
    public double CameraLeadBeats { get; init; }
    /// <summary>The name of one of the <see cref="DistantPlanets"/>; empty for none.</summary>
    public string DistantPlanet { get; init; } = "";
    /// <summary>The planet's position, from the centre of a view that is ten units high.</summary>
    public (double X, double Y) DistantPlanetPosition { get; init; }
    public double DistantPlanetSize { get; init; } = 100;
    /// <summary>The colour of the planet, and of the flash of light with which the part begins.</summary>
    public string Tint { get; init; } = "ffffff";
}
