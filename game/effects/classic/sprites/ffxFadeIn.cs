namespace Tessaroon;

/// <summary>Fades an object of the scene, alone or with all its descendants.</summary>
public sealed class ffxFadeIn : ffxPlusBase
{
    public SceneObject? objFade;
    /// <summary>In seconds.</summary>
    public float time;
    /// <summary>Opacity at the end of the fade.</summary>
    public float value;
    public bool includeChildren = true;

    public static void StartEffectStatic(SceneObject? objFade, float time, float value, bool includeChildren)
    {
        if (!objFade.Exists()) return;
        objFade.SetActive(true);
        if (!includeChildren) FadeHelpers.Fade(objFade, value, time);
        else
            foreach (SceneObject part in FadeHelpers.WithDescendants(objFade))
            {
                part.SetActive(true);
                FadeHelpers.Fade(part, value, time);
            }
        foreach (Transform child in objFade.Transform.Children) child.Object.SetActive(true);
    }

    public override void StartEffect() => StartEffectStatic(objFade, time, value, includeChildren);
}
