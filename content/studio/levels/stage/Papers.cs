namespace Tessaroon.Studio;

/// <summary>Pictures that many worlds hang up. One that needs another name there is the same "with" that name.</summary>
public static class Papers
{
    /// <summary>A moon, a sun, a lake from the side, a lamp.</summary>
    public static readonly PaperPicture Disc = new("disc", "M50 2A48 48 0 1 0 50 98A48 48 0 1 0 50 2Z");
    public static readonly PaperPicture Ring = new("ring", "") { Lines = "M50 4A46 46 0 1 0 50 96A46 46 0 1 0 50 4", Pen = 2.4f };
    /// <summary>All of the paper: whatever is long and straight.</summary>
    public static readonly PaperPicture Beam = new("beam", "M0 0H100V100H0Z");
}
