namespace Tessaroon;

/// <summary>A tile of a map that gives the arriving planet a face, or takes it away, for good.</summary>
public sealed class scrSetEmojiMode : MenuTileEffect
{
    public bool emojiMode;

    public override void OnCreate()
    {
        base.OnCreate();
        floor.dontChangeMySprite = true;
    }

    public override void StartEffect()
    {
        scrPlanet arrived = ctrl.chosenPlanet.other;
        arrived.planetRenderer.SetEmojiMode(emojiMode, pulse: true);
        Persistence.SetEmojiMode(emojiMode, arrived.isRed);
        Persistence.Save(false);
    }
}
