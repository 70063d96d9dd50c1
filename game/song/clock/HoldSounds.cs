namespace Tessaroon;

/// <summary>The sounds of holds, from a tile on until an event changes them.</summary>
internal readonly record struct HoldSounds(
    HoldStartSound Start, HoldLoopSound Loop, HoldEndSound End, HoldMidSound Mid, HoldMidSoundType MidType,
    float MidDelaySeconds, HoldMidSoundTimingRelativeTo MidTiming, float Volume)
{
    public HoldSounds(ffxSetHoldsound change) : this(
        change.holdStartSound, change.holdLoopSound, change.holdEndSound, change.holdMidSound, change.holdMidSoundType,
        change.holdMidSoundDelay, change.holdMidSoundTiming, change.volume)
    { }
}
