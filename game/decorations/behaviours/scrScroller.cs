namespace Tessaroon;

/// <summary>A strip that runs past the camera and begins anew before its end is seen.</summary>
public sealed class scrScroller : QuorBase
{
    /// <summary>After so many units the strip looks as at its beginning: its width, unless it says otherwise.</summary>
    public float jumpamount, jumpOffset;
    /// <summary>Units a second, to the right; only strips that run to the left begin anew.</summary>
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
        Vector3 seen = cameraTransform.Position;
        Transform.Position = startpos + new Vector3(seen.X + curroffset, seen.Y, 0);
        curroffset += scrollspeed * Time.Delta * d_speed;
        if (curroffset < -jumpamount) curroffset = 0;
    }
}
