namespace Tessaroon;

/// <summary>The side from which the black band enters the screen.</summary>
public enum WipeDirection
{
    StartsFromLeft = 0,
    StartsFromRight = 1,
}
