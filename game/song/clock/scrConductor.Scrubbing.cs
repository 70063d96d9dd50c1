using System.Collections;

namespace Tessaroon;

// Jumping within the song, for checkpoints, practice and the editor.
public sealed partial class scrConductor
{
    public void ScrubMusicToTime(double newTime) => Scrub(newTime, newTime / song.Pitch);

    public void ScrubMusicToTile(int tileID)
    {
        scrFloor tile = lm.listFloors[tileID];
        Scrub(tile.entryTime, tile.entryTimePitchAdj);
    }

    /// <summary>Which part of the song file is heard at a song position; before its beginning it is below 0.</summary>
    public double ClipSecondsAt(double songSeconds) => addoffset + songSeconds - separateCountdown;

    /// <summary>Stops all timed sounds now, and once more when those on their way have arrived.</summary>
    public Routine KillAllSounds() => StartRoutine(StopSoundsTwice());

    private void Scrub(double songSeconds, double realSeconds)
    {
        Audio.IsPaused = true;
        audioManager.StopAllSounds();
        double now = OnSample(dspTime);
        PlayFrom(song, ClipSecondsAt(songSeconds), now);
        if (song2.Exists()) PlayFrom(song2, ClipSecondsAt(songSeconds), now);
        dspTimeSong = now - realSeconds - addoffset / song.Pitch;
        lastHit = songSeconds;
        StartRoutine(DesyncFix());
    }

    /// <summary>A place before the beginning is a later start.</summary>
    private void PlayFrom(AudioSource source, double clipSeconds, double clockSeconds)
    {
        source.Stop();
        source.ClipSeconds = Math.Max(0, clipSeconds);
        source.PlayScheduled(clockSeconds + Math.Max(0, -clipSeconds) / song.Pitch);
    }

    /// <summary>
    /// The picture has caught up after two frames; then the sound goes on, with what is due from here. Not for who has paused meanwhile.
    /// </summary>
    private IEnumerator DesyncFix()
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        Audio.IsPaused = controller.OrNull() is { paused: true };
        PlayHitTimes();
    }

    private IEnumerator StopSoundsTwice()
    {
        audioManager.StopAllSounds();
        for (int i = 0; i < 3; i++) yield return Wait.NextFrame;
        audioManager.StopAllSounds();
    }
}
