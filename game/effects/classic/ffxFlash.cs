namespace Tessaroon;

/// <summary>
/// Controls the shared flash over the picture (<see cref="scrFlash"/>). Flash events don't use it, see
/// <see cref="ffxFlashPlus"/>.
/// </summary>
public sealed class ffxFlash : ffxPlusBase
{
    public ffxFlashStyle flashstyle;
    /// <summary>In beats: at the tempo of the level's start for Reverse, at the current one for FlashEx.</summary>
    public float timeInCrotchets;
    public Color color = Color.White;
    public Color secondaryColor = Color.White;

    public override void OnCreate()
    {
        base.OnCreate();
        disableIfMinFx = true;
    }

    public override void StartEffect()
    {
        switch (flashstyle)
        {
            case ffxFlashStyle.Flash:
                scrFlash.Flash(color);
                break;
            case ffxFlashStyle.Reverse:
                scrFlash.FlashReverse(color, timeInCrotchets);
                break;
            case ffxFlashStyle.StayBlack:
                scrFlash.FlashBlackStay();
                break;
            case ffxFlashStyle.Kill:
                scrFlash.FlashKill();
                break;
            case ffxFlashStyle.FlashEx:
                float seconds = timeInCrotchets * 60 / (cond.bpm * cond.song.Pitch * (float)ctrl.speed);
                scrFlash.FlashEx(color, secondaryColor, seconds);
                break;
        }
    }
}
