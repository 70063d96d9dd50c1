using System.Numerics;

namespace Tessaroon;

/// <summary>A spinning coin that planets collect by touching it.</summary>
public sealed class Vorivi_Coin(Vorivi_Sprite sprite)
{
    public const float Size = 0.8f;
    /// <summary>Middle of the coin, relative to the origin of its drawing.</summary>
    public static readonly Vector3 Middle = new(0, 0.6f * Size, 0);
    private const float QuickSpin = 0.03f;

    public readonly Vorivi_Sprite sprite = sprite;
    public bool collected;

    /// <summary>Position of the coin's middle.</summary>
    public Vector3 pos => sprite.Transform.Position + Middle;

    public void Collect(float speed, Color gone)
    {
        collected = true;
        sprite.frameDelay = QuickSpin;
        Transform place = sprite.Transform;
        float height = place.Position.Y;
        Tweens.Group().Append(place.MoveYTo(height + 0.8f, 0.2f * speed)).Append(place.MoveYTo(height + 0.4f, 0.2f * speed))
            .Join(sprite.FadeMaterial(gone, 0.2f * speed)).OnUnpausedTime();
    }
}
