/*
 * Compares the menu's phase with its own in each frame, and starts fades only when the result
 * changes. They cover the object's own text, the sprites below it and whatever the lists hold.
 */
namespace Tessaroon;

/// <summary>Shows objects only during one phase of a menu, and fades them in and out.</summary>
public sealed class scrShowOnlyInPhase : QuorBase
{
    public static float FadeDuration = 0.3f;
    private const float FaintTileAlpha = 0.3f;

    public int activephase;
    public bool alsoActivateObjWhenFadeIn;
    public List<SpriteRenderer?> spriteList = [];
    public List<Text?> textList = [], richTextList = [];
    public List<SceneObject?> goList = [];
    public List<Image> imageList = [];
    /// <summary>Opacity of each image while it is visible.</summary>
    public List<float> imageAlphas = [];
    /// <summary>
    /// Starts as true, so objects of another phase fade out in the first update, while those of the
    /// current phase get no fade.
    /// </summary>
    public bool isVisible = true;

    /// <summary>
    /// Read before any fade changes them. Indices match imageList, so an image added later would
    /// have no entry when Fade shows it.
    /// </summary>
    public override void OnCreate() => imageAlphas = imageList.ConvertAll(static image => image.Color.A);

    public override void Update()
    {
        bool visible = controller.menuPhase == activephase;
        if (visible != isVisible) Fade(visible);
    }

    private void Fade(bool visible)
    {
        // Stored first, so that the next update does not start the same fades again.
        isVisible = visible;
        float alpha = visible ? 1 : 0;
        Get<Text>()?.FadeTo(alpha, FadeDuration);
        foreach (SpriteRenderer sprite in Object.GetAllInChildren<SpriteRenderer>(includeInactive: true))
        {
            // Activated only on the way in; after fading out, the object stays active at opacity
            // 0.
            if (visible && alsoActivateObjWhenFadeIn) sprite.Object.SetActive(true);
            sprite.FadeTo(alpha, FadeDuration);
        }
        foreach (SpriteRenderer? sprite in spriteList) sprite.OrNull()?.FadeTo(alpha, FadeDuration);
        foreach (Text? text in textList.Concat(richTextList)) text.OrNull()?.FadeTo(alpha, FadeDuration);
        for (int i = 0; i < imageList.Count; i++) imageList[i].FadeTo(visible ? imageAlphas[i] : 0, FadeDuration);
        foreach (SceneObject? target in goList)
            if (target.Exists()) FadeAll(target, visible);
    }

    private void FadeAll(SceneObject target, bool visible)
    {
        if (visible && alsoActivateObjWhenFadeIn) target.SetActive(true);
        foreach (SpriteRenderer sprite in target.GetAllInChildren<SpriteRenderer>())
        {
            // A sprite directly below a tile with dontChangeMySprite fades in to 0.3 instead of 1.
            bool isFaint = sprite.Transform.Parent?.Object.Get<scrFloor>() is { dontChangeMySprite: true };
            sprite.FadeTo(!visible ? 0 : isFaint ? FaintTileAlpha : 1, FadeDuration);
        }
        foreach (Text text in target.GetAllInChildren<Text>()) text.FadeTo(visible ? 1 : 0, FadeDuration);
    }
}
