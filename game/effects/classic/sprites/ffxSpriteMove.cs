namespace Tessaroon;

/// <summary>Moves an object of the scene when the planet lands, or some beats later.</summary>
public sealed class ffxSpriteMove : ffxPlusBase
{
    public Transform? targetSprite;
    public Vector2 targetLocalPosition;
    public float offsetBeats, durationBeats;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        if (!targetSprite.Exists()) return;
        Transform sprite = targetSprite;
        float seconds = durationBeats * beatSeconds;
        Tweens.Call(offsetBeats * beatSeconds, () => sprite.MoveLocallyTo(new Vector3(targetLocalPosition, 0), seconds, ease))
            .OnRealTime().WithTarget(sprite);
    }
}
