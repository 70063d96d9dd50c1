namespace Tessaroon;

/// <summary>
/// Shown in debug mode: whether song and video are in sync, and which textures the level has loaded for its tiles.
/// </summary>
public sealed class DebugOverlay : QuorBase
{
    private const int SortingOrder = 32000;

    private Text timesText = null!, picturesText = null!;

    public override void OnCreate()
    {
        Object.Add<Canvas>().SortingOrder = SortingOrder;
        timesText = AddText("Times", new Vector2(0, -300), new Vector2(200));
        picturesText = AddText("Pictures", new Vector2(200, 0), new Vector2(1000));
    }

    public override void Update()
    {
        // Let F2 end debug mode while editing, when the controller, which handles the key during play, is disabled. The key can't
        // start debug mode here, because many players press it out of habit.
        if (QelC.debug && editor.paused && Input.WentDown(KeyCode.F2)) scrController.ToggleDebugMode();
        timesText.Enabled = picturesText.Enabled = QelC.debug;
        if (!QelC.debug) return;
        VideoPlayer? video = scrVfxPlus.instance.OrNull()?.videoBG.OrNull();
        timesText.Content = $"song.time: {conductor.song.PositionSeconds}\nvideoBg.time: {video?.PositionSeconds.ToString() ?? "none"}"
            + $"\n {video != null} && {video?.Object.IsActive == true} && {video?.IsPlaying == false}"
            + $" && {scrVfxPlus.instance.OrNull()?.hasPlayed == false} && {video?.IsPrepared == true}";
        picturesText.Content = $"scnEditor: \n{customLevel.imgHolder}";
    }

    private Text AddText(string name, Vector2 position, Vector2 size)
    {
        RectTransform area = Widgets.Area(Transform, name, Vector2.UnitY, position, size);
        return Widgets.Label(area, KitStyle.LabelSize, TextAlign.TopLeft, Font.Regular);
    }
}
