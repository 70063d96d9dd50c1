/*
 * Applies a look to both planets and stores it through Persistence. The colour modes change the
 * renderers first and then hand a pair of colours to Save, which also refreshes the logo. The two
 * toggles work from the stored flag instead: they invert it, write it back and pass it to the
 * renderer.
 */
namespace Tessaroon;

/// <summary>Looks that typed codes give the planets. They are saved.</summary>
public sealed partial class scnLevelSelect
{
    private static readonly Color sky = new(0.3607843f, 0.7882353f, 0.9294118f), rose = new(0.9568627f, 0.6431373f, 0.7098039f);
    private static readonly Color yellow = new(0.996f, 0.953f, 0.18f), purple = new(0.612f, 0.345f, 0.82f);

    /// <summary>
    /// Looked up through the controller on each use, so no renderer is kept here that could outlast
    /// its planet.
    /// </summary>
    private static PlanetRenderer Red => controller.planetRed.planetRenderer;
    private static PlanetRenderer Blue => controller.planetBlue.planetRenderer;

    private void TransMode()
    {
        SetColors(Red, sky, Color.White);
        SetColors(Blue, rose, Color.White);
        // Stores PlanetRenderer's own pair of colours, not the sky and rose drawn above, so
        // editing one pair leaves the other as it is.
        Save(PlanetRenderer.transBlueColor, PlanetRenderer.transPinkColor);
    }

    private void EnbyMode()
    {
        SetColors(Red, yellow, Color.White);
        SetColors(Blue, purple, Color.Black);
        Save(PlanetRenderer.nbYellowColor, PlanetRenderer.nbPurpleColor);
    }

    private void RainbowMode()
    {
        foreach (PlanetRenderer planet in (ReadOnlySpan<PlanetRenderer>)[Red, Blue])
        {
            planet.EnableCustomColor();
            planet.rainbow = true;
        }
        Save(PlanetRenderer.rainbowColor, PlanetRenderer.rainbowColor);
    }

    private void ToggleEmojiMode()
    {
        foreach (bool isRed in (ReadOnlySpan<bool>)[true, false])
        {
            // Each planet inverts its own flag. If only red has a face, the result is a face on
            // blue only.
            bool hasFace = !Persistence.GetEmojiMode(isRed);
            Persistence.SetEmojiMode(hasFace, isRed);
            (isRed ? Red : Blue).SetEmojiMode(hasFace, pulse: false);
        }
    }

    private void CostumeMode()
    {
        foreach (bool isRed in (ReadOnlySpan<bool>)[true, false])
        {
            bool isWorn = !Persistence.GetCostumeMode(isRed);
            Persistence.SetCostumeMode(isWorn, isRed);
            (isRed ? Red : Blue).ToggleCostume(isWorn, isRed);
        }
    }

    private static void SetColors(PlanetRenderer planet, Color color, Color tailColor)
    {
        planet.EnableCustomColor();
        planet.SetPlanetColor(color);
        planet.SetTailColor(tailColor);
    }

    private static void Save(Color red, Color blue)
    {
        Persistence.SetPlayerColor(red, red: true);
        Persistence.SetPlayerColor(blue, red: false);
        // Comes after both colours are stored, and is skipped if there is no logo.
        scrLogoText.instance.OrNull()?.UpdateColors();
    }
}
