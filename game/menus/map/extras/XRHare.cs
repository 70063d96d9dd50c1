namespace Tessaroon;

/// <summary>A hare that peeks in from the edge of the screen while the planets are on the tile that triggered it.</summary>
public sealed class XRHare : QuorBase, IPointerTarget
{
    private const float OffsetScale = 100, PopSeconds = 0.5f;

    public Vector3 popoutOffset;
    public bool rightSide;
    public bool isUnderMouse;
    public scrFloor? caller;
    public Vector3 origPos, popoutPos;
    private bool isLeaving;

    public override void OnCreate()
    {
        origPos = Transform.LocalPosition;
        popoutPos = origPos + popoutOffset * OffsetScale;
        Object.SetActive(false);
        KeepToEdge();
    }

    public override void Update()
    {
        KeepToEdge();
        if (caller.Exists() && controller.currFloor != caller && !isLeaving) Show(false);
    }

    public void Show(bool show)
    {
        isLeaving = !show;
        if (show) Object.SetActive(true);
        Tweens.Kill(Transform);
        Tween move = Transform.MoveLocallyTo(show ? popoutPos : origPos, PopSeconds, Ease.OutExpo);
        if (!show) move.OnComplete(() => Object.SetActive(false));
    }

    public void OnPointerEnter(PointerEvent pointer) => isUnderMouse = true;
    public void OnPointerExit(PointerEvent pointer) => isUnderMouse = false;

    private void KeepToEdge() =>
        Transform.Parent?.MoveX(controller.camy.camobj.ScreenToWorld(new Vector2(rightSide ? Window.Width : 0, 0)).X);
}
