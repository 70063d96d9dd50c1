/*
 * Fades the song and, if present, song2 down to a fraction of their volume and back. DuckSongStart
 * stores both volumes before the first fade, and DuckSongStop returns to them. The state runs from
 * None through Starting, Ducked and Stopping to None, partly moved on by the completion of the
 * song's fade, not song2's.
 */
namespace Tessaroon;

// Lowers the volume of the song, for example while a sound effect plays.
public sealed partial class scrConductor
{
    public enum DuckState
    {
        None,
        Starting,
        Ducked,
        Stopping,
    }

    public DuckState duckState;
    private float songPreduckVolume, song2PreduckVolume;

    public void DuckSongStart(float duckFactor, float fadeLength)
    {
        if (duckState is DuckState.Starting or DuckState.Ducked) return;
        // During Stopping, the volumes may still be partly lowered, so the stored ones are kept as
        // the full level.
        if (duckState == DuckState.None)
        {
            songPreduckVolume = song.Volume;
            song2PreduckVolume = song2?.Volume ?? 0;
        }
        duckState = DuckState.Starting;
        Fade(song, songPreduckVolume * duckFactor, DuckFadeSeconds(song, songPreduckVolume, duckFactor, fadeLength))
            .OnComplete(DuckSongDucked).StartNow();
        if (song2.Exists())
            Fade(song2, song2PreduckVolume * duckFactor, DuckFadeSeconds(song2, song2PreduckVolume, duckFactor, fadeLength))
                .StartNow();
    }

    public void DuckSongStop(float fadeLength)
    {
        if (duckState is DuckState.None or DuckState.Stopping) return;
        duckState = DuckState.Stopping;
        Fade(song, songPreduckVolume, fadeLength).OnComplete(DuckSongFinish);
        if (song2.Exists()) Fade(song2, song2PreduckVolume, fadeLength);
    }

    private void DuckSongDucked()
    {
        // DuckSongStop may have changed the state since the fade began.
        if (duckState == DuckState.Starting) duckState = DuckState.Ducked;
    }

    private void DuckSongFinish()
    {
        if (duckState == DuckState.Stopping) duckState = DuckState.None;
    }

    /// <summary>
    /// Duration of the fade: 0 if the track is silent or still at full volume, and longer the lower its volume already is.
    /// </summary>
    private static float DuckFadeSeconds(AudioSource source, float fullVolume, float duckFactor, float fadeLength)
    {
        float volumeDrop = (1 - duckFactor) * fullVolume;
        // A silent track or a factor of 1 gives a drop of 0, which can't be a divisor.
        return volumeDrop == 0 ? 0 : fadeLength * (fullVolume - source.Volume) / volumeDrop;
    }

    private static Tween Fade(AudioSource source, float volume, float seconds)
    {
        // Ends this source's earlier fade, found by its target, so that two don't set the volume
        // at once.
        Tweens.Kill(source);
        return Tweens.To(() => source.Volume, value => source.Volume = value, volume, seconds).WithEase(Ease.OutExpo)
            .WithTarget(source);
    }
}
