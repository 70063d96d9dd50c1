using System.Collections;

namespace Tessaroon;

/// <summary>Loads the icons of custom levels.</summary>
public sealed partial class PauseLevel
{
    private const int MaxIconSize = 128;

    /// <summary>Shows an icon on a button. If the file can't be read, the button stays as it is.</summary>
    private static IEnumerator LoadIconCLS(
        string iconPath, PauseLevelButton levelButton, Color iconColor, Color unselectedIconColor)
    {
        Task<Texture?> reading = TextureManager.LoadInBackground(iconPath, MaxIconSize);
        yield return Wait.For(reading);
        if (reading.Result is not { } icon || !levelButton.Exists()) yield break;
        levelButton.useSpriteForFill = true;
        levelButton.background!.Color = ProcessBackgroundColor(iconColor);
        levelButton.clsIcon!.Texture = icon;
        levelButton.clsIcon.Color = unselectedIconColor;
        levelButton.clsIcon.Object.SetActive(true);
        levelButton.icon?.Object.SetActive(false);
        ProcessIcon(levelButton.blur!, icon, iconColor);
    }

    public static Texture ShrinkImage(Texture tex2D, int maxSideSize) => TextureManager.ShrinkImage(tex2D, maxSideSize);

    private static void ProcessIcon(scrBlur blur, Texture icon, Color iconColor)
    {
        (blur.baseTint, blur.blurTint) = (Color.White, Color.Black);
        blur.UpdateTexture();
    }

    /// <summary>Adjusts the colour so that it is neither glaring nor too dark for the icon on it.</summary>
    private static Color ProcessBackgroundColor(Color iconColor)
    {
        (float hue, float saturation, float value) = iconColor.ToHsv();
        return Color.FromHsv(hue, MathF.Min(saturation, 0.8f), MathF.Max(value, 0.6f));
    }
}
