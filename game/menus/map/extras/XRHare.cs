/*
 * Slides a hare between a resting and a popped-out local position, while its parent follows a side
 * edge of the screen. Show(true) activates and moves it; once the planets leave the caller's tile,
 * Update sends it back, and it is deactivated on arrival.
 */
namespace Tessaroon;

/// <summary>A hare that peeks in from the edge of the screen while the planets are on the tile that triggered it.</summary>
public sealed class XRHare : QuorBase, IPointerTarget
{
    private const float PopoutOffsetScale = 100, PopSeconds = 0.5f;

    public Vector3 popoutOffset;
    public bool rightSide;
    public bool isUnderMouse;
    public scrFloor? caller;
    public Vector3 origPos, popoutPos;
    private bool isHiding;

    public override void OnCreate()
    {
        origPos = Transform.LocalPosition;
        popoutPos = origPos + popoutOffset * PopoutOffsetScale;
        Object.SetActive(false);
        AlignToScreenEdge();
    }

    public override void Update()
    {
        AlignToScreenEdge();
        // Without the isHiding check, each frame would restart the retreat.
        if (caller.Exists() && controller.currFloor != caller && !isHiding) Show(false);
    }

    public void Show(bool show)
    {
        isHiding = !show;
        if (show) Object.SetActive(true);
        // Drops a retreat still under way, whose completion would deactivate a hare that is shown
        // again.
        Tweens.Kill(Transform);
        Tween move = Transform.MoveLocallyTo(show ? popoutPos : origPos, PopSeconds, Ease.OutExpo);
        if (!show) move.OnComplete(() => Object.SetActive(false));
    }

    public void OnPointerEnter(PointerEvent pointer) => isUnderMouse = true;
    public void OnPointerExit(PointerEvent pointer) => isUnderMouse = false;

    private void AlignToScreenEdge() =>
        Transform.Parent?.MoveX(controller.camy.camobj.ScreenToWorld(new Vector2(rightSide ? Window.Width : 0, 0)).X);
}
