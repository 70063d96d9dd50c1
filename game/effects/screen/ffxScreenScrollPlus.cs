/*
 * Decode turns percentages into picture sizes per second, and StartEffect hands them as a speed to
 * the one ScreenScroll component that all these events share.
 */
namespace Tessaroon;

/// <summary>Scrolls the whole picture (ScreenScroll events).</summary>
public sealed class ffxScreenScrollPlus : ffxPlusBase
{
    public static ScreenScroll? screenScroll;

    /// <summary>In widths and heights of the picture per second of the song.</summary>
    public float scrollX, scrollY;

    public override void OnCreate()
    {
        base.OnCreate();
        if (!screenScroll.Exists()) screenScroll = cam.Get<ScreenScroll>();
    }

    public override void Decode(LevelEvent evnt)
    {
        Vector2 scroll = evnt.GetVector2("scroll") / 100;
        (scrollX, scrollY) = (scroll.X, scroll.Y);
    }

    public override void StartEffect() => SetScreenScroll(scrollX, scrollY);

    public override void ScrubToTime(float t)
    {
        // The distance scrolled up to this event is added at the speed of the event before it, so
        // this has to happen before the base call, which may start this effect and replace the
        // speed.
        if (startTime <= t) screenScroll.OrNull()?.SeekTo(startTime);
        base.ScrubToTime(t);
    }

    public void SetScreenScroll(float scrollX, float scrollY)
    {
        if (screenScroll.OrNull() is not { } screen) return;
        // A speed of zero in both directions switches the component off, and ScreenScroll.OnEnable
        // then lets the next scroll begin at offset zero.
        screen.Enabled = scrollX != 0 || scrollY != 0;
        // ScreenScroll counts in real seconds. At pitch 2, a scroll of 0.5 per song second becomes
        // 1.
        screen.scrollSpeed = new Vector2(scrollX, scrollY) * cond.song.Pitch;
    }
}
