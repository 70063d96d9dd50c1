namespace Tessaroon;

/// <summary>
/// Scrolls a strip past the camera. If it moves to the left, it jumps back to its start after <see cref="jumpamount"/>.
/// </summary>
public sealed class scrScroller : QuorBase
{
    /// <summary>The strip repeats after this distance: <see cref="jumpOffset"/> or, if that is 0, the strip's width.</summary>
    public float jumpamount, jumpOffset;
    /// <summary>Units a second, to the right. Only strips that move to the left repeat.</summary>
    public float scrollspeed;
    public float curroffset;
    public Transform cameraTransform = null!;
    public Vector3 startpos;

    public override void Start()
    {
        cameraTransform = controller.camy.Transform;
        jumpamount = jumpOffset;
        if (jumpOffset == 0 && Get<SpriteRenderer>() is { } strip) jumpamount = strip.Bounds.Max.X - strip.Bounds.Min.X;
        startpos = Transform.Position;
    }

    public override void Update()
    {
        Vector3 cameraPosition = cameraTransform.Position;
        Transform.Position = startpos + new Vector3(cameraPosition.X + curroffset, cameraPosition.Y, 0);
        curroffset += scrollspeed * Time.Delta * d_speed;
        if (curroffset < -jumpamount) curroffset = 0;
    }
}
