namespace Tessaroon;

/// <summary>Makes the sprites of an object and its descendants fully visible, then fades them out.</summary>
public sealed class ffxFlashSprite : ffxPlusBase
{
    public SceneObject? objFade;
    /// <summary>In seconds.</summary>
    public float time;

    public static void StartEffectStatic(SceneObject? objFade, float time)
    {
        if (!objFade.Exists()) return;
        objFade.SetActive(true);
        foreach (Transform child in objFade.Transform.Children) child.Object.SetActive(true);
        foreach (SpriteRenderer sprite in objFade.GetAllInChildren<SpriteRenderer>(includeInactive: true))
        {
            sprite.Object.SetActive(true);
            sprite.Color = sprite.Color.WithAlpha(1);
            sprite.FadeTo(0, time);
        }
    }

    public override void StartEffect() => StartEffectStatic(objFade, time);
}
