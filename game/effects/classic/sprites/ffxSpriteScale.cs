/*
 * Activates an object and tweens its scale, in a static method that ffxScaleSpritePlus shares.
 */
namespace Tessaroon;

/// <summary>Scales an object of the scene when the planet lands.</summary>
public sealed class ffxSpriteScale : ffxPlusBase
{
    public SceneObject? spriteObject;
    public Vector3 scale;
    /// <summary>In seconds.</summary>
    public float time;

    public override bool runOnHit => true;

    public static void StartEffectStatic(SceneObject? spriteObject, Vector3 scale, float time, Ease ease)
    {
        if (!spriteObject.Exists()) return;
        spriteObject.SetActive(true);
        // The time is used as given, so callers that follow the song's pitch must divide by it
        // first.
        spriteObject.Transform.ScaleTo(scale, time, ease);
    }

    public override void StartEffect() => StartEffectStatic(spriteObject, scale, time, ease);
}
