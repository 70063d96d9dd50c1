/*
 * Works out highlight colours from a tile's deselectedColor and animates them with tweens. The
 * pulses share one id, so ending them stops the highlight of all tiles at once, and callers then
 * start those they still need. End the pulses before restoring a colour, or they overwrite it.
 */
namespace Tessaroon;

/// <summary>Selected tiles pulse between two colours that stand out from their own; copied ones flash.</summary>
public sealed partial class scnEditor
{
    private const string SelectedColorTweenId = "selectedColorTween", FlashTweenId = "copyFlashTween";
    private const float PulseSeconds = 1, FlashSeconds = 0.3f;

    /// <param name="opacity">Below 1, the tile's own colour shows through, for a tile that isn't selected any more.</param>
    private void ShowSelectedColor(scrFloor floor, float opacity)
    {
        FloorRenderer tile = floor.floorRenderer;
        Color tileColor = tile.deselectedColor;
        (Color from, Color to) = SelectedColors(tileColor);
        if (opacity != 1) (from, to) = (Overlay(tileColor, from), Overlay(tileColor, to.WithAlpha(opacity)));
        tile.color = from;
        // Doesn't end an earlier pulse of the tile; callers do that first, so that two tweens
        // don't compete for its colour.
        Tweens.To(() => tile.color, value => tile.color = value, to, PulseSeconds)
            .WithEase(Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo).OnRealTime().WithTarget(tile).WithId(SelectedColorTweenId);
    }

    private void ShowSelectedColorForLastSelectedFloor()
    {
        if (!lastSelectedFloor.Exists()) return;
        Tweens.Kill(SelectedColorTweenId);
        ShowSelectedColor(lastSelectedFloor, 0.5f);
    }

    private void ShowSelectedFloorsAsDeselected()
    {
        foreach (scrFloor floor in selectedFloors)
            if (floor.Exists()) ShowDeselectedColor(floor);
    }

    private void ShowDeselectedColor(scrFloor floor) => floor.SetColor(floor.floorRenderer.deselectedColor);

    /// <summary>Flashes all these tiles together, and ends an earlier flash.</summary>
    private void FlashTiles(List<scrFloor> tiles)
    {
        // Completing the earlier flash takes its tiles to 0, so they don't stay partly lit.
        Tweens.Kill(FlashTweenId, complete: true);
        float flash = 1;
        Tweens.To(() => flash, Show, 0f, FlashSeconds).OnRealTime().WithId(FlashTweenId);
        Show(1);

        void Show(float value)
        {
            flash = value;
            // Tiles may be destroyed while the flash runs, so each step checks them again.
            foreach (scrFloor tile in tiles)
                if (tile.Exists()) tile.floorRenderer.SetFlash(value);
        }
    }

    /// <summary>
    /// Turns the hue by a quarter circle. The second colour is more saturated and differs by 0.25
    /// in brightness, towards whichever side has room: 0.5 becomes 0.6 and 0.85, while 0.9 is
    /// capped at 1 and paired with 0.75.
    /// </summary>
    private static (Color, Color) SelectedColors(Color tileColor)
    {
        (float hue, float saturation, float value) = tileColor.ToHsv();
        hue = (hue + 0.25f) % 1;
        value = Math.Clamp(1.2f * value, 0, 1);
        return (Color.FromHsv(hue, saturation, value),
            Color.FromHsv(hue, Math.Min(saturation + 0.5f, 1), value + (value > 0.75f ? -0.25f : 0.25f)));
    }

    private static Color Overlay(Color below, Color above) => new(
        Overlay(below.R, above.R), Overlay(below.G, above.G), Overlay(below.B, above.B), Overlay(below.A, above.A));

    /// <summary>
    /// Overlay blending: an upper value of 0.5 leaves the lower one unchanged, higher values
    /// brighten it and lower ones darken it. A lower value of 0 or 1 stays as it is.
    /// </summary>
    private static float Overlay(float below, float above) =>
        below < 0.5f ? 2 * below * above : 1 - 2 * (1 - below) * (1 - above);
}
