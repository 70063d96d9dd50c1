namespace Tessaroon;

/// <summary>The beats on which the rope or its figures do something new.</summary>
internal static class RopeStory
{
    /// <summary>
    /// The dormouse snores audibly; the hare whistles it awake; the rope turns faster than ever, until it calms down.
    /// </summary>
    public const float SnoreBeat = 48, WhistleBeat = 62, FastTurnsBeat = 64, FastTurnsEndBeat = 80;
    /// <summary>A pig falls into the rope; a ghost comes, who doesn't need to jump.</summary>
    public const float PigLandsBeat = 80, GhostRisesBeat = 112;
    /// <summary>
    /// The first rope turns in threes; it waits while the second one shows its fours; both turn; the second one turns twice as
    /// fast; both turn as one.
    /// </summary>
    public const float ThreesStartBeat = 128, FoursStartBeat = 134, BothRopesBeat = 140, DoubleSpeedBeat = 164, UnisonBeat = 176;
    public const float LastStrokeBeat = 184;
}
