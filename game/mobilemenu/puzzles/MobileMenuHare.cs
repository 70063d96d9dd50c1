/*
 * Keeps its own transform on the left or right edge of the view, while Show slides the child
 * sprite between its resting place and popoutOffset, so the two movements don't disturb each
 * other.
 */
namespace Tessaroon;

/// <summary>A hare that peeps in from the edge of the screen while its rose is held.</summary>
public sealed class MobileMenuHare : Component
{
    private const float SlideSeconds = 0.5f;

    public Vector2 popoutOffset;
    public bool rightSide;
    public Transform spriteTransform = null!;
    public Vector2 origSpritePos;

    public override void OnCreate()
    {
        origSpritePos = spriteTransform.LocalPosition.xy();
        AlignToScreenEdge();
    }

    public override void Update() => AlignToScreenEdge();

    public void Show(bool show)
    {
        if (show) Object.SetActive(true);
        // A hiding slide left running would deactivate a hare that has just been shown again.
        Tweens.Kill(spriteTransform);
        Vector2 position = show ? origSpritePos + popoutOffset : origSpritePos;
        Tween slide = spriteTransform.MoveLocallyTo(new Vector3(position, 0), SlideSeconds, Ease.OutExpo);
        if (!show) slide.OnComplete(() => Object.SetActive(false));
    }

    /// <summary>
    /// Repeated every frame, so the hare follows when the view's width changes.
    /// </summary>
    private void AlignToScreenEdge()
    {
        float edge = scrCamera.instance.camobj.HalfView.X;
        Transform.LocalMoveX(rightSide ? edge : -edge);
    }
}
