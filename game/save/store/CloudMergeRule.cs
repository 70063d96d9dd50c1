namespace Tessaroon;

/// <summary>How a saved value is merged with a copy from the cloud.</summary>
internal enum CloudMergeRule
{
    None,
    LargerWins,
    SmallerWins,
    /// <summary>The first load since the program started takes the cloud's value.</summary>
    CloudWinsOnce,
}
