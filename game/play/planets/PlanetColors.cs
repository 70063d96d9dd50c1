namespace Tessaroon;

/// <summary>Planet colours by name, and the colours shown for those that stand for a special look.</summary>
public static class PlanetColors
{
    /// <summary>Saved colours that stand for a special look, and the colours shown for them.</summary>
    private static readonly (Color Marker, Color Shown)[] specialColors =
    [
        (PlanetRenderer.goldColor, new Color(1, 0.8078431f, 0.1607843f)),
        (PlanetRenderer.rainbowColor, Color.White),
        (PlanetRenderer.transPinkColor, new Color(0.9568627f, 0.6431373f, 0.7098039f)),
        (PlanetRenderer.transBlueColor, new Color(0.3607843f, 0.7882353f, 0.9294118f)),
        (PlanetRenderer.nbYellowColor, new Color(0.996f, 0.953f, 0.18f)),
        (PlanetRenderer.nbPurpleColor, new Color(0.612f, 0.345f, 0.82f)),
        (PlanetRenderer.overseerColor, new Color(0.1058824f, 0.6470588f, 0.7843137f)),
    ];

    extension(QelUtils)
    {
        public static Color GetColor(PlanetColor color) => QelConstants.data.GetPlanetColor(color);
    }

    extension(scrMisc)
    {
        /// <summary>The colour shown for a marker colour such as gold or rainbow. Other colours are returned unchanged.</summary>
        public static Color PlayerColorToRealColor(Color color)
        {
            foreach ((Color marker, Color shown) in specialColors)
                if (color.IsNear(marker)) return shown;
            return color;
        }
    }
}
