namespace Tessaroon;

// Sounds that every scene may play.
public sealed partial class QelConstants
{
    /// <summary>Seconds from a hit sound's first sample to the beat one hears; it starts that much earlier.</summary>
    public readonly record struct HitSoundOffset(HitSound sound, double offset);

    public HitSoundOffset[] hitSoundOffsetsArray = [];
    /// <summary>A sound that is missing here starts on the beat.</summary>
    public readonly Dictionary<HitSound, double> hitSoundOffsets = [];

    /// <summary>In the order of <see cref="SfxSound"/>; filled by <see cref="scrSfx"/>.</summary>
    public AudioClip?[] soundEffects = new AudioClip?[Enum.GetValues<SfxSound>().Length];
    /// <summary>What 1-X sounds like in the week of Halloween; its file lies beside the usual song.</summary>
    public const string halloweenMusic = "halloween.ogg";

    private QelConstants() => Setup();

    private void Setup()
    {
        foreach (HitSoundOffset entry in hitSoundOffsetsArray) hitSoundOffsets.Add(entry.sound, entry.offset);
    }
}
