/*
 * Polls the conductor once a frame and, on a beat, draws a new face index, shows the two sprites
 * stored under it and makes the object pop.
 */
namespace Tessaroon;

/// <summary>A button that shows another face on every beat. One of the faces is very rare.</summary>
public sealed class EmojiPaintButton : QuorBase
{
    private const int RareFaceOnceIn = 1000, MaxFaceDraws = 100;
    private const float PopScale = 1.25f, PopSeconds = 0.33f;

    public SpriteRenderer faceSprite = null!, faceDetails = null!;
    public int faceIndex;
    public Vector3 baseScale;

    public override void OnCreate() => baseScale = Transform.LocalScale;

    public override void Update()
    {
        if (conductor.onBeatHappened) Beat();
    }

    public void Beat()
    {
        int newFaceIndex = faceIndex;
        // Draws again until the face differs. The limit ends the loop when there is only one face,
        // as every draw then gives 0.
        for (int i = 0; i < MaxFaceDraws && newFaceIndex == faceIndex; i++) newFaceIndex = RandomFaceIndex();
        faceIndex = newFaceIndex;
        faceSprite.Sprite = gc.faceBaseSprites[newFaceIndex];
        faceDetails.Sprite = gc.faceBaseDetailSprites[newFaceIndex];
        // Ends a pop that is still running, which would otherwise compete with the new one for the
        // scale.
        Tweens.Kill(Transform);
        Transform.LocalScale = PopScale * baseScale;
        Transform.ScaleTo(baseScale, PopSeconds, Ease.OutCubic);
    }

    private static int RandomFaceIndex()
    {
        // The last sprite is the rare one; if it is the only one, there is no common range to draw
        // from.
        int rareFaceIndex = gc.faceBaseSprites.Length - 1;
        return rareFaceIndex == 0 || Chance.Range(1, RareFaceOnceIn) == 1 ? rareFaceIndex : Chance.Range(0, rareFaceIndex - 1);
    }
}
