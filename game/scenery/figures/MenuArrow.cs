/*
 * Start sets head and shadow nudging in endless loops and hides them; from then on, the fades
 * change only their colours, so the movement continues unseen.
 */
namespace Tessaroon;

/// <summary>An arrow that keeps nudging towards a destination, also while the game is paused.</summary>
public sealed class MenuArrow : Component
{
    private const float NudgeDistance = 0.3f;
    /// <summary>
    /// Clear but still white, so that a fade changes only the opacity.
    /// </summary>
    private static readonly Color whiteClear = new(1, 1, 1, 0), fadedWhite = new(1, 1, 1, 0.7f);

    public SpriteRenderer arrow = null!, shadow = null!;
    /// <summary>In degrees.</summary>
    public float pointDir;

    public override void Start()
    {
        StartNudging(arrow.Transform);
        StartNudging(shadow.Transform);
        FadeOut(0);
    }

    public void FadeIn(float dur)
    {
        arrow.ColorTo(fadedWhite, dur);
        shadow.ColorTo(Color.White, dur);
    }

    public void FadeOut(float dur)
    {
        arrow.ColorTo(whiteClear, dur);
        shadow.ColorTo(whiteClear, dur);
    }

    private void StartNudging(Transform part)
    {
        // Turns only the drawing: the nudge follows the parent's X axis, so a parent turned by 90
        // degrees makes it go up.
        part.LocalEulerDeg = new Vector3(0, 0, pointDir);
        float x = part.LocalPosition.X;
        // One round lasts a second: 0.2 out, 0.5 back, 0.3 at rest.
        Tweens.Group()
            .Append(part.MoveLocalXTo(x + NudgeDistance, 0.2f, Ease.InCubic))
            .Append(part.MoveLocalXTo(x, 0.5f, Ease.OutCubic))
            .Wait(0.3f)
            .WithLoops(-1).OnRealTime().WithTarget(part);
    }
}
