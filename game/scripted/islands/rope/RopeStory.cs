namespace Tessaroon;

/// <summary>The beats on which the rope or its figures do something new.</summary>
internal static class RopeStory
{
    /// <summary>
    /// The dormouse snores audibly; the hare whistles it awake; the rope turns faster than ever, until it calms down.
    /// </summary>
    public const float Snores = 48, Whistle = 62, Pepper = 64, CalmAgain = 80;
    /// <summary>A pig falls into the rope; a ghost comes, who doesn't need to jump.</summary>
    public const float PigLands = 80, GhostRises = 112;
    /// <summary>
    /// The first rope turns in threes; it waits while the second one shows its fours; both turn; the second one turns twice as
    /// fast; both turn as one.
    /// </summary>
    public const float Threes = 128, Fours = 134, Both = 140, Twice = 164, AsOne = 176;
    public const float LastStroke = 184;
}
