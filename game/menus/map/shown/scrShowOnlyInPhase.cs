/*
 * Compares the map's phase with activephase in every Update and acts when the result differs from
 * isVisible, the state last acted on. A change starts fades for the object's own text, the sprites
 * below it and the listed sprites, texts, images and things. Both Fade overloads take their
 * direction from isVisible, so it has to be set before they are called.
 */
namespace Tessaroon;

/// <summary>Fades its object, and what is listed, in and out with a phase of the map.</summary>
public sealed class scrShowOnlyInPhase : QuorBase
{
    public const float FadeDuration = 0.3f;
    /// <summary>Marks on tiles that keep their look stay faint.</summary>
    private const float TileMarkAlpha = 0.3f;

    public int activephase;
    public bool alsoActivateObjWhenFadeIn;
    public List<SpriteRenderer?> spriteList = [];
    public List<Text?> textList = [], richTextList = [];
    public List<SceneObject?> goList = [];
    public List<Image?> imageList = [];
    /// <summary>As made, in the order of the images.</summary>
    public List<float> imageAlphas = [];
    /// <summary>
    /// Starts as true, so in another phase the first Update fades the object out instead of hiding
    /// it at once.
    /// </summary>
    public bool isVisible = true;

    /// <summary>
    /// A missing image gets 0, which keeps the two lists in step, because Update pairs them by
    /// index.
    /// </summary>
    public override void OnCreate() => imageAlphas = imageList.ConvertAll(static image => image.OrNull()?.Color.A ?? 0);

    public override void Update()
    {
        bool visible = controller.menuPhase == activephase;
        if (visible == isVisible) return;
        isVisible = visible;
        Fade(Get<Text>());
        foreach (SpriteRenderer sprite in Object.GetAllInChildren<SpriteRenderer>(includeInactive: true))
        {
            if (visible && alsoActivateObjWhenFadeIn) sprite.Object.SetActive(true);
            Fade(sprite, 1);
        }
        foreach (SpriteRenderer? sprite in spriteList) Fade(sprite, 1);
        foreach (Text? text in textList.Concat(richTextList)) Fade(text);
        for (int i = 0; i < imageList.Count; i++) Fade(imageList[i], imageAlphas[i]);
        foreach (SceneObject? thing in goList)
            if (thing.Exists()) FadeThing(thing);
    }

    private void FadeThing(SceneObject thing)
    {
        // Activation comes before the fade in; after a fade out the thing stays active at alpha 0.
        if (isVisible && alsoActivateObjWhenFadeIn) thing.SetActive(true);
        foreach (SpriteRenderer sprite in thing.GetAllInChildren<SpriteRenderer>(includeInactive: true))
        {
            bool isTileMark = sprite.Transform.Parent?.Get<scrFloor>() is { dontChangeMySprite: true };
            Fade(sprite, isTileMark ? TileMarkAlpha : 1);
        }
        foreach (Text text in thing.GetAllInChildren<Text>(includeInactive: true)) Fade(text);
    }

    private void Fade(SpriteRenderer? sprite, float shownAlpha)
    {
        if (!sprite.Exists()) return;
        // Ends a fade still running from the previous change, which would pull the alpha the other
        // way.
        Tweens.Kill(sprite);
        sprite.FadeTo(isVisible ? shownAlpha : 0, FadeDuration);
    }

    private void Fade(Graphic? graphic, float shownAlpha = 1)
    {
        if (!graphic.Exists()) return;
        Tweens.Kill(graphic);
        graphic.FadeTo(isVisible ? shownAlpha : 0, FadeDuration);
    }
}
