namespace Tessaroon.Studio;

/// <summary>Pictures that many worlds use. Where one needs another name, copy it using "with".</summary>
public static class CommonPictures
{
    /// <summary>Used as a moon, a sun, a lake seen from the side, or a lamp.</summary>
    public static readonly PaperPicture Disc = new("disc", "M50 2A48 48 0 1 0 50 98A48 48 0 1 0 50 2Z");
    public static readonly PaperPicture Ring = new("ring", "") { Lines = "M50 4A46 46 0 1 0 50 96A46 46 0 1 0 50 4", PenWidth = 2.4f };
    /// <summary>Fills the whole canvas; used for anything long and straight.</summary>
    public static readonly PaperPicture Beam = new("beam", "M0 0H100V100H0Z");
}
