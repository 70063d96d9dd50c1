namespace Tessaroon;

/// <summary>What an <see cref="ffxFlash"/> does.</summary>
public enum ffxFlashStyle
{
    Flash,
    Reverse,
    StayBlack,
    Kill,
    FlashEx,
}
