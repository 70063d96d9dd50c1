namespace Tessaroon;

/// <summary>
/// Shown in debug mode: whether song and video are in sync, and which textures the level has loaded for its tiles.
/// </summary>
public sealed class DebugNotes : QuorBase
{
    private const int AboveAll = 32000;

    private Text times = null!, pictures = null!;

    public override void OnCreate()
    {
        Object.Add<Canvas>().SortingOrder = AboveAll;
        times = Add("Times", new Vector2(0, -300), new Vector2(200));
        pictures = Add("Pictures", new Vector2(200, 0), new Vector2(1000));
    }

    public override void Update()
    {
        // Let F2 end debug mode while editing, when the controller, which handles the key during play, is disabled. The key can't
        // start debug mode here, because many players press it out of habit.
        if (QelC.debug && editor.paused && Input.WentDown(KeyCode.F2)) scrController.ToggleDebugMode();
        times.Enabled = pictures.Enabled = QelC.debug;
        if (!QelC.debug) return;
        VideoPlayer? video = scrVfxPlus.instance.OrNull()?.videoBG.OrNull();
        times.Content = $"song.time: {conductor.song.ClipSeconds}\nvideoBg.time: {video?.Seconds.ToString() ?? "none"}"
            + $"\n {video != null} && {video?.Object.IsActive == true} && {video?.IsPlaying == false}"
            + $" && {scrVfxPlus.instance.OrNull()?.hasPlayed == false} && {video?.IsPrepared == true}";
        pictures.Content = $"scnEditor: \n{customLevel.imgHolder}";
    }

    private Text Add(string name, Vector2 place, Vector2 size)
    {
        RectTransform area = Widgets.Area(Transform, name, Vector2.UnitY, place, size);
        return Widgets.Label(area, KitLook.LabelSize, TextAlign.TopLeft, Font.Regular);
    }
}
