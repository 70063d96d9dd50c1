/*
 * Scales the opacity stored in Start, not the current one, so changes don't add up.
 */
namespace Tessaroon;

/// <summary>Adjusts a sprite's opacity to the loudness of the song.</summary>
public sealed class scrVolumeTrackerFade : QuorBase
{
    public int freq = 20;
    public float minmultiplier = 1, maxmultiplier = 1.2f;
    public float orifade;
    public SpriteRenderer? spr;

    public override void Start()
    {
        spr = Get<SpriteRenderer>();
        orifade = spr?.Color.A ?? 0;
    }

    public override void Update()
    {
        // At full volume the factor is minmultiplier; with the defaults, level 0.01 gives about
        // 0.91.
        if (spr != null) spr.Color = spr.Color.WithAlpha(orifade * Loudness.Factor(Loudness.OfBand(freq), minmultiplier, maxmultiplier));
    }
}
