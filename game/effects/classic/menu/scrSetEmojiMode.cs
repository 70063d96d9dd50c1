namespace Tessaroon;

/// <summary>A tile of the map that turns the face of the arriving planet on or off, and saves the choice.</summary>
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
