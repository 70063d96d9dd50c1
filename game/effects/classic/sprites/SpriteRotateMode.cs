namespace Tessaroon;

/// <summary>The way an <see cref="ffxSpriteRotate"/> turns to its angle.</summary>
public enum SpriteRotateMode
{
    /// <summary>Takes the shortest way to the angle.</summary>
    Fast,
    /// <summary>Turns by the full difference, which may be more than once around.</summary>
    BeyondOneTurn,
    /// <summary>Adds the angle to the current one.</summary>
    Added,
}
