namespace Tessaroon;

/// <summary>
/// Sets the hit sound, or that of tiles after a midspin, from its tile on. The conductor reads it when it schedules the sounds.
/// </summary>
public sealed class ffxSetHitsound : ffxPlusBase
{
    public GameSound gameSound;
    public HitSound hitSound = HitSound.ReverbClack;
    public float volume = 1;

    public override bool runOnHit => true;

    public override void Decode(LevelEvent evnt)
    {
        gameSound = evnt.Get<GameSound>("gameSound");
        hitSound = evnt.Get<HitSound>("hitsound");
        volume = evnt.GetInt("hitsoundVolume") / 100f;
        floor.setHitsound = this;
    }

    public override void StartEffect() { }
}
