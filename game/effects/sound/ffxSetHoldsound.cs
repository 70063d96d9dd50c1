/*
 * Does its work in Decode, which turns the event's values into fields; landing on the tile changes
 * nothing, because StartEffect is empty.
 */
namespace Tessaroon;

/// <summary>Sets the sounds of holds from its tile on. The conductor reads them when it schedules the sounds.</summary>
public sealed class ffxSetHoldsound : ffxPlusBase
{
    public HoldStartSound holdStartSound;
    public HoldLoopSound holdLoopSound;
    public HoldEndSound holdEndSound;
    public HoldMidSound holdMidSound;
    public HoldMidSoundType holdMidSoundType;
    /// <summary>In seconds of the song.</summary>
    public float holdMidSoundDelay;
    public HoldMidSoundTimingRelativeTo holdMidSoundTiming;
    public float volume;

    public override bool runOnHit => true;

    public override void Decode(LevelEvent evnt)
    {
        holdStartSound = evnt.Get<HoldStartSound>("holdStartSound");
        holdLoopSound = evnt.Get<HoldLoopSound>("holdLoopSound");
        holdEndSound = evnt.Get<HoldEndSound>("holdEndSound");
        holdMidSound = evnt.Get<HoldMidSound>("holdMidSound");
        holdMidSoundType = evnt.Get<HoldMidSoundType>("holdMidSoundType");
        // The event gives the delay in beats. Multiplying by the pitch turns real seconds into
        // song seconds: one beat with a crotchet of 0.25 at pitch 2 becomes 0.5.
        holdMidSoundDelay = evnt.GetFloat("holdMidSoundDelay") * crotchet * cond.song.Pitch;
        holdMidSoundTiming = evnt.Get<HoldMidSoundTimingRelativeTo>("holdMidSoundTimingRelativeTo");
        // The event holds a whole percentage, so 80 becomes 0.8; the float divisor prevents
        // integer division.
        volume = evnt.GetInt("holdSoundVolume") / 100f;
    }

    public override void StartEffect() { }
}
