namespace Tessaroon;

/// <summary>Sets the song of a map, which repeats, and its tempo, which the planets follow.</summary>
internal static class MapSong
{
    public static void SetSong(string song, float bpm)
    {
        QuorBase.lm.bpm_forSceneUseOnly = bpm;
        QuorBase.lm.pitch_forSceneUseOnly = 1;
        QuorBase.lm.volume_forSceneUseOnly = 1;
        QuorBase.lm.CopyProperties();
        LoadLooping(QuorBase.conductor.song, song);
    }

    public static void LoadLooping(AudioSource source, string song)
    {
        source.Clip = QuorBase.audioManager.FindOrLoadAudioClip(song);
        source.IsLooping = true;
    }
}
