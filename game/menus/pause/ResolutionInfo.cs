/*
 * Rebuilds the whole text each time the component is enabled, so the values shown are those of
 * that moment.
 */
namespace Tessaroon;

/// <summary>Shows testers the current resolution and others that the display offers.</summary>
public sealed class ResolutionInfo : Component
{
    private const int MaxResolutions = 24;

    public Text text = null!;

    public override void OnEnable()
    {
        // The current size borrows the rate of the first listed resolution; an empty list gives 0
        // Hz.
        float refreshRate = Window.Resolutions is [var largest, ..] ? largest.RefreshRate : 0;
        text.Content = string.Join('\n',
        [
            "Current: " + ResolutionToString(new Resolution(Window.Width, Window.Height, refreshRate)),
            .. Window.Resolutions.Take(MaxResolutions).Select(ResolutionToString),
            $"Full screen: {Window.IsFullScreen}",
        ]);
    }

    /// <summary>
    /// Rounds the rate, so 59.94 reads as 60 Hz.
    /// </summary>
    private static string ResolutionToString(Resolution size) => $"{size.Width} x {size.Height}, {MathF.Round(size.RefreshRate)} Hz";
}
