namespace Tessaroon;

/// <summary>What an <see cref="ffxFlash"/> does with the picture.</summary>
public enum ffxFlashStyle
{
    Flash,
    Reverse,
    StayBlack,
    Kill,
    FlashEx,
}
