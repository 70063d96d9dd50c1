namespace Tessaroon.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Still,
    Ended,
    /// <summary>The system took over the touch for a gesture of its own.</summary>
    Cancelled,
}
