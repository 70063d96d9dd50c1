namespace Tessaroon;

/// <summary>Plays a hit sound at an exact moment of the song (PlaySound events).</summary>
public sealed class ffxPlaySound : ffxPlusBase
{
    public HitSound hitSound;
    public float volume = 0.5f;
    public AudioGroup? group;

    public override void StartEffect() { } // declared only
}
