/*
 * Lets callers ask QelUtils for a planet's colour, which the shared constants look up.
 */
namespace Tessaroon;

/// <summary>Planet colours by name.</summary>
public static class PlanetColors
{
    extension(QelUtils)
    {
        public static Color GetColor(PlanetColor color) => QelConstants.data.GetPlanetColor(color);
    }
}
