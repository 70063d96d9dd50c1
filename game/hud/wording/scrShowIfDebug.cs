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
        bool isSilent = QelC.noHud || GCS.d_recording;
        string? words = isSilent ? null : Status();
        txt.Color = words != null && !QelC.auto && IsTileAutomatic ? orangeColor : defaultColor;
        txt.Enabled = words != null;
        txt.Content = words ?? "";
    }

    private static bool IsTileAutomatic => controller.OrNull()?.currFloor.OrNull()?.nextfloor is { showStatusText: true }
        && !QelUtils.IsPemmel(controller.levelName);

    private static string? Status()
    {
        if (QelC.auto) return QelC.debug ? "" : QelString.Get("status.autoplay") + (QelC.useOldAuto ? " (old)" : "");
        if (IsTileAutomatic) return QelString.Get("status.autoTile");
        return QelC.debug ? "Debug Mode" : null;
    }
}
