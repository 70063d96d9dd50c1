namespace Tessaroon;

/// <summary>Sets the camera's offset from the planets that it follows.</summary>
public sealed class ffxSetOffset : ffxPlusBase
{
    public float xoffset, yoffset;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        cam.SetYOffset(yoffset);
        cam.SetXOffset(xoffset);
    }
}
