using System.Numerics;

namespace Tessaroon;

/// <summary>A spinning coin that planets collect by touching it.</summary>
public sealed class Vorivi_Coin(Vorivi_Sprite sprite)
{
    public const float Scale = 0.8f;
    /// <summary>Middle of the coin, relative to the origin of its drawing.</summary>
    public static readonly Vector3 CentreOffset = new(0, 0.6f * Scale, 0);
    private const float FastFrameSeconds = 0.03f;

    public readonly Vorivi_Sprite sprite = sprite;
    public bool collected;

    /// <summary>Position of the coin's middle.</summary>
    public Vector3 pos => sprite.Transform.Position + CentreOffset;

    public void Collect(float speed, Color endColor)
    {
        collected = true;
        sprite.frameDelay = FastFrameSeconds;
        Transform coinTransform = sprite.Transform;
        float startY = coinTransform.Position.Y;
        Tweens.Group().Append(coinTransform.MoveYTo(startY + 0.8f, 0.2f * speed)).Append(coinTransform.MoveYTo(startY + 0.4f, 0.2f * speed))
            .Join(sprite.FadeMaterial(endColor, 0.2f * speed)).OnPausableRealTime();
    }
}
