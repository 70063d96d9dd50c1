namespace Tessaroon;

/// <summary>A button that shows another face on every beat. One of the faces is very rare.</summary>
public sealed class EmojiPaintButton : QuorBase
{
    private const int RareChance = 1000, MostDraws = 100;
    private const float PopSize = 1.25f, PopSeconds = 0.33f;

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
        int drawn = faceIndex;
        for (int i = 0; i < MostDraws && drawn == faceIndex; i++) drawn = Draw();
        faceIndex = drawn;
        faceSprite.Sprite = gc.faceBaseSprites[drawn];
        faceDetails.Sprite = gc.faceBaseDetailSprites[drawn];
        Tweens.Kill(Transform);
        Transform.LocalScale = PopSize * baseScale;
        Transform.ScaleTo(baseScale, PopSeconds, Ease.OutCubic);
    }

    private static int Draw()
    {
        int rare = gc.faceBaseSprites.Length - 1;
        return rare == 0 || Chance.Range(1, RareChance) == 1 ? rare : Chance.Range(0, rare - 1);
    }
}
