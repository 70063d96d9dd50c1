namespace Tessaroon;

/// <summary>Whether the delay of a middle sound counts from the start or back from the end of its hold.</summary>
public enum HoldMidSoundTimingRelativeTo
{
    Start,
    End,
}
