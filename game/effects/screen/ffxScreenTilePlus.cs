/*
 * Changes the number of picture copies on the shared ScreenTile component, either at once or
 * through two static tweens. The component only needs to run while the grid differs from 1 by 1,
 * so StartEffect and SetScreenTile also switch it on and off.
 */
namespace Tessaroon;

/// <summary>Shows the picture as a grid of copies (ScreenTile events).</summary>
public sealed class ffxScreenTilePlus : ffxPlusBase
{
    public static ScreenTile? screenTile;
    public static Tween? tweenX, tweenY;

    /// <summary>Number of copies across and down.</summary>
    public float tileX = 1, tileY = 1;

    protected override IReadOnlyList<Tween?>? eventTweens => [tweenX, tweenY];

    private bool IsGrid => (tileX, tileY) != (1, 1);

    public override void OnCreate()
    {
        base.OnCreate();
        if (!screenTile.Exists()) screenTile = cam.Get<ScreenTile>();
    }

    public override void Decode(LevelEvent evnt)
    {
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
        (tileX, tileY) = (evnt.GetVector2("tile").X, evnt.GetVector2("tile").Y);
    }

    public override void StartEffect()
    {
        if (screenTile.OrNull() is not { } screen) return;
        // Old tweens are finished before Enabled is set below, because the completion callback of
        // an earlier tweenY writes Enabled too.
        tweenX?.Kill(complete: true);
        tweenY?.Kill(complete: true);
        if (duration == 0)
        {
            SetScreenTile(tileX, tileY);
            return;
        }
        // A grid must be visible while it forms. When going from 3 by 3 back to 1 by 1, nothing
        // changes here: the component stays on during the fade, and the callback of tweenY
        // switches it off at the end. One callback is enough, as both tweens have the same
        // duration.
        if (IsGrid) screen.Enabled = true;
        tweenX = Tweens.To(() => screen.tileX, value => screen.tileX = value, tileX, duration).WithEase(ease).WithTarget(screen);
        tweenY = Tweens.To(() => screen.tileY, value => screen.tileY = value, tileY, duration).WithEase(ease).WithTarget(screen)
            .OnComplete(() => screen.Enabled = IsGrid);
    }

    public void SetScreenTile(float tileX, float tileY)
    {
        if (screenTile.OrNull() is not { } screen) return;
        (screen.tileX, screen.tileY) = (tileX, tileY);
        screen.Enabled = (tileX, tileY) != (1, 1);
    }
}
