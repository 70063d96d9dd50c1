namespace Tessaroon;

/// <summary>The way an <see cref="ffxSpriteRotate"/> turns to its angle.</summary>
public enum SpriteRotateMode
{
    /// <summary>The shortest.</summary>
    Fast,
    /// <summary>Also more than once round.</summary>
    BeyondOneTurn,
    /// <summary>On from the present angle.</summary>
    Added,
}
