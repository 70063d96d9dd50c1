namespace Tessaroon.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Still,
    Ended,
    /// <summary>The system took the finger away from the game, for a gesture of its own.</summary>
    Cancelled,
}
