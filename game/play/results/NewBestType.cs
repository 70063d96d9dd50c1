namespace Tessaroon;

/// <summary>How a new best result is celebrated.</summary>
public enum NewBestType
{
    None = 0,
    Regular = 1,
    Jingle = 2,
    Applause = 3,
}
