namespace Tessaroon;

/// <summary>What a copy from the cloud may do to a saved value.</summary>
internal enum CloudRule
{
    None,
    LargerWins,
    SmallerWins,
    /// <summary>Taken over by the first merge of a run.</summary>
    TakenOnce,
}
