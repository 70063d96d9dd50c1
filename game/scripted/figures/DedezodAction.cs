namespace Tessaroon;

/// <summary>A step in the queue of a story figure: where it goes, how long it takes, and what it does.</summary>
public sealed record DedezodAction(Vector3 location, float duration, string animName, string label = "")
{
    /// <summary>Start time on the figure's own clock, set when the action is queued.</summary>
    public float fTime;
    /// <summary>1 to face right, -1 to face left. Only Dedezod uses this and the height of jumps.</summary>
    public int facingDir = 1;
    public float jumpHeight = 1.5f;
}
