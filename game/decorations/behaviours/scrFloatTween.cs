namespace Tessaroon;

/// <summary>Moves its object up and down endlessly, also while the game is paused.</summary>
public sealed class scrFloatTween : Component
{
    public float distance = 1;
    /// <summary>Seconds for each movement up or down.</summary>
    public float duration = 1;

    public override void Start()
    {
        Transform.LocalMoveY(Transform.LocalPosition.Y + distance);
        Tweens.To(() => Transform.LocalPosition.Y, Transform.LocalMoveY, Transform.LocalPosition.Y - 2 * distance, duration)
            .WithEase(Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo).OnRealTime().WithTarget(this);
    }
}
