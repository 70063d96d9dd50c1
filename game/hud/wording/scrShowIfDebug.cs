/*
 * Picks one status each frame, auto-play before automatic tiles before debug mode, and writes it
 * to the text on its object; null means there is nothing to show and disables the text.
 */
namespace Tessaroon;

/// <summary>Shows a status text for auto-play, automatic tiles and debug mode.</summary>
public sealed class scrShowIfDebug : QuorBase
{
    public Text txt = null!;
    public Color defaultColor = new(0.106f, 1, 0), orangeColor = new(1, 0.5f, 0);

    public override void OnCreate()
    {
        txt = Get<Text>()!;
        QelString.SetLocalizedFont(txt);
    }

    public override void Update()
    {
        bool isHidden = QelC.noHud || GCS.d_recording;
        string? status = isHidden ? null : GetStatusText();
        txt.Color = status != null && !QelC.auto && ShowsAutoTileStatus ? orangeColor : defaultColor;
        txt.Enabled = status != null;
        txt.Content = status ?? "";
    }

    /// <summary>
    /// Looks at the tile after the current one; false without a controller or either tile.
    /// </summary>
    private static bool ShowsAutoTileStatus => controller.OrNull()?.currFloor.OrNull()?.nextfloor is { showStatusText: true }
        && !QelUtils.IsPemmel(controller.levelName);

    private static string? GetStatusText()
    {
        // With debug mode on as well, this is empty rather than null, so the text stays enabled
        // but blank.
        if (QelC.auto) return QelC.debug ? "" : QelString.Get("status.autoplay") + (QelC.useOldAuto ? " (old)" : "");
        if (ShowsAutoTileStatus) return QelString.Get("status.autoTile");
        return QelC.debug ? "Debug Mode" : null;
    }
}
