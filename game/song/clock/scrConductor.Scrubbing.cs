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

    /// <summary>Converts a song position to a time in the song file, which is negative before its beginning.</summary>
    public double ClipSecondsAt(double songSeconds) => addoffset + songSeconds - separateCountdownSeconds;

    /// <summary>Stops all timed sounds now, and again three frames later, for those that were about to start.</summary>
    public Routine KillAllSounds() => StartRoutine(StopSoundsTwice());

    private void Scrub(double songSeconds, double realSeconds)
    {
        Audio.IsPaused = true;
        audioManager.StopAllSounds();
        double now = RoundToSample(dspTime);
        PlayFrom(song, ClipSecondsAt(songSeconds), now);
        if (song2.Exists()) PlayFrom(song2, ClipSecondsAt(songSeconds), now);
        dspTimeSong = now - realSeconds - addoffset / song.Pitch;
        lastHit = songSeconds;
        // Continue with the next beat. Otherwise, the skipped ones would follow, one in each frame.
        beatNumber = (int)Math.Max(0, Math.Ceiling(songSeconds / crotchetAtStart));
        nextBeatTime = beatNumber * crotchetAtStart;
        StartRoutine(DesyncFix());
    }

    /// <summary>Plays a source from a position in its clip. A negative position delays the start.</summary>
    private void PlayFrom(AudioSource source, double clipSeconds, double clockSeconds)
    {
        source.Stop();
        source.PositionSeconds = Math.Max(0, clipSeconds);
        source.PlayScheduled(clockSeconds + Math.Max(0, -clipSeconds) / song.Pitch);
    }

    /// <summary>
    /// Resumes the sound after two frames, when the picture has caught up, and schedules what is due from here. The sound stays
    /// paused if the player has paused the game in the meantime.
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
