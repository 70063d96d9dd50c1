namespace Tessaroon;

/// <summary>A step in the queue of a story figure: where it goes, how long it takes, and what it does.</summary>
public sealed record DedezodAction(Vector3 location, float duration, string animName, string label = "")
{
    /// <summary>When it begins, on the figure's own clock; set when it is queued.</summary>
    public float fTime;
    /// <summary>For figures that jump: 1 looks to the right.</summary>
    public int facingDir = 1;
    public float jumpHeight = 1.5f;
}
