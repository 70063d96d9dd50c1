namespace Tessaroon;

/// <summary>What a <see cref="TextEvent"/> does.</summary>
public enum TextEventKind
{
    Pause,
    CharacterState,
    Runnable,
    /// <summary>Changes how long a letter takes.</summary>
    CharacterTime,
}
