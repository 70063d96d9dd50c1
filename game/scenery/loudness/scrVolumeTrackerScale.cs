/*
 * Multiplies the scale stored in Start by the loudness factor, so changes don't build up over the
 * frames.
 */
namespace Tessaroon;

/// <summary>Adjusts an object's size to the loudness of the song.</summary>
public sealed class scrVolumeTrackerScale : QuorBase
{
    public int freq = 20;
    public float minmultiplier = 1, maxmultiplier = 1.5f;
    public Vector3 originalScale;

    public override void Start() => originalScale = Transform.LocalScale;

    public override void Update()
    {
        float size = Loudness.Factor(Loudness.OfBand(freq), minmultiplier, maxmultiplier);
        // At factor 0 the last size stays, so the object doesn't vanish.
        if (size > 0) Transform.LocalScale = (originalScale * size) with { Z = 1 };
    }
}
