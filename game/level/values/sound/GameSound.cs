namespace Tessaroon;

/// <summary>Which of a level's two hit sounds an event sets: that of ordinary tiles or of tiles after a midspin.</summary>
public enum GameSound
{
    Hitsound,
    Midspin,
}
