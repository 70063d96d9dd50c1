namespace Tessaroon;

/// <summary>Lets its object float up and down without end, also in a pause.</summary>
public sealed class scrFloatTween : Component
{
    public float distance = 1;
    /// <summary>Seconds of one way.</summary>
    public float duration = 1;

    public override void Start()
    {
        Transform.LocalMoveY(Transform.LocalPosition.Y + distance);
        Tweens.To(() => Transform.LocalPosition.Y, Transform.LocalMoveY, Transform.LocalPosition.Y - 2 * distance, duration)
            .WithEase(Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo).OnRealTime().WithTarget(this);
    }
}
