namespace Tessaroon;

/// <summary>Sets the song of a map, which repeats, and its tempo, which the planets follow.</summary>
internal static class MapSong
{
    public static void Take(string song, float bpm)
    {
        (QuorBase.lm.bpm_forSceneUseOnly, QuorBase.lm.pitch_forSceneUseOnly, QuorBase.lm.volume_forSceneUseOnly) = (bpm, 1, 1);
        QuorBase.lm.CopyProperties();
        Wind(QuorBase.conductor.song, song);
    }

    public static void Wind(AudioSource source, string song)
    {
        source.Clip = QuorBase.audioManager.FindOrLoadAudioClip(song);
        source.IsLooping = true;
    }
}
