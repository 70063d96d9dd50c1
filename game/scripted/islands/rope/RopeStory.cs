namespace Tessaroon;

/// <summary>What happens to the rope on which beat, by the lines of its song.</summary>
internal static class RopeStory
{
    /// <summary>One end of the rope snores, the other whistles, and the rope never turned so fast.</summary>
    public const float Snores = 48, Whistle = 62, Pepper = 64, CalmAgain = 80;
    /// <summary>Somebody falls into the rope, and somebody comes who need not jump.</summary>
    public const float PigLands = 80, GhostRises = 112;
    /// <summary>
    /// The first rope goes in threes; it waits while the second shows its fours; then both turn, the second one soon twice as fast, and in the
    /// end they turn as one.
    /// </summary>
    public const float Threes = 128, Fours = 134, Both = 140, Twice = 164, AsOne = 176;
    public const float LastStroke = 184;
}
