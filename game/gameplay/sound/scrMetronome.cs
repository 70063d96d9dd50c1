namespace Tessaroon;

/// <summary>A click track for checking timing by ear; acts where a scene puts it.</summary>
public sealed class scrMetronome : QuorBase
{
    public double bpm = 140;
    public float gain = 0.5f;
    /// <summary>Beats per bar.</summary>
    public int signatureHi = 4;
    /// <summary>The note value of a beat.</summary>
    public int signatureLo = 4;
}
