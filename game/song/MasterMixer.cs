namespace Tessaroon;

/// <summary>
/// The game's sound groups and their volumes in decibels. The song and the hit sounds are both in the group "World", so that a
/// scene can balance them against its effects.
/// </summary>
public sealed class MasterMixer
{
    /// <summary>Shared by all scenes, like the volume settings.</summary>
    public static MasterMixer Instance { get; } = new();

    private readonly Dictionary<string, AudioGroup> groups = [];
    private readonly Dictionary<string, AudioGroup> groupsByParameter = [];

    private MasterMixer()
    {
        AudioGroup master = Add("Master");
        AudioGroup world = Add("World", master, "WorldVolume");
        Add(nameof(MixerGroup.ConductorMusic), world, "MusicVolume");
        Add(nameof(MixerGroup.ConductorHitsounds), world, "HitsoundsVolume");
        AudioGroup effects = Add(nameof(MixerGroup.SfxParent), master, "SfxVolume");
        Add(nameof(MixerGroup.ConductorSfx), effects);
        Add(nameof(MixerGroup.ConductorPlaySound), effects);
        Add(nameof(MixerGroup.InterfaceParent), master, "InterfaceVolume");
        Add(nameof(MixerGroup.Fallback), master);
    }

    /// <summary>
    /// Finds a group by its name, or by a path such as "Master/SfxParent", of which only the last part counts. Null if there is
    /// none.
    /// </summary>
    public AudioGroup? FindGroup(string path) => groups.GetValueOrDefault(path[(path.LastIndexOf('/') + 1)..]);

    /// <summary>False when the mixer has no such parameter.</summary>
    public bool SetParameter(string name, float decibels)
    {
        if (!groupsByParameter.TryGetValue(name, out AudioGroup? group)) return false;
        group.VolumeDb = decibels;
        return true;
    }

    public bool TryGetParameter(string name, out float decibels)
    {
        bool exists = groupsByParameter.TryGetValue(name, out AudioGroup? group);
        decibels = group?.VolumeDb ?? 0;
        return exists;
    }

    private AudioGroup Add(string name, AudioGroup? parent = null, string? parameter = null)
    {
        var group = new AudioGroup(name, parent);
        groups.Add(name, group);
        if (parameter != null) groupsByParameter.Add(parameter, group);
        return group;
    }
}
