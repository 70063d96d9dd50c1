using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>
/// Provides a conductor and a list of tiles, but no controller. The samples of the song count up, so that the recorded sound
/// shows the position in the song. Every hit sound is a single click.
/// </summary>
public abstract class SongTest : EngineTest
{
    protected const int Rate = 48000;
    protected const double SongSeconds = 60;
    protected const float ClickHeight = 2;

    protected readonly scrConductor conductor;
    protected readonly List<scrFloor> tiles;

    protected SongTest()
    {
        var holder = new SceneObject("Conductor");
        AudioSource song = holder.Add<AudioSource>();
        song.Clip = new AudioClip("song", CountUp(), 1, Rate);
        conductor = holder.Add<scrConductor>();
        conductor.song = song;
        conductor.bpm = 120;
        conductor.forceHitSounds = true;
        conductor.playCountdownHihats = false;
        conductor.hitSoundVolume = ClickHeight;
        tiles = new SceneObject("Level Maker").Add<scrLevelMaker>().listFloors;
        foreach (HitSound sound in Enum.GetValues<HitSound>())
            AudioManager.Instance.audioLib["snd" + sound] = new AudioClip("snd" + sound, [1, 0], 1, Rate);
    }

    public override void Dispose()
    {
        Persistence.skipIntroBehavior = SkipIntroBehavior.Off;
        base.Dispose();
    }

    /// <summary>Adds a tile that only holds values. It is inactive, so that it needs no graphics.</summary>
    protected scrFloor AddTile(double entryTime)
    {
        var holder = new SceneObject("tile");
        holder.SetActive(false);
        var tile = holder.Add<scrFloor>();
        tile.seqID = tiles.Count;
        tile.prevfloor = tiles.LastOrDefault();
        tile.entryTime = entryTime;
        tile.entryTimePitchAdj = entryTime / conductor.song.Pitch;
        tiles.Add(tile);
        return tile;
    }

    /// <summary>Starts the song if necessary, and runs frames until it has reached this position.</summary>
    protected void PlayUntil(double songSeconds, double frameSeconds = 1.0 / 60)
    {
        if (conductor.startMusicSequence == null)
        {
            Frames(1, frameSeconds);
            conductor.StartMusic(null);
        }
        for (int i = 0; i < 1_000_000 && !(conductor.hasSongStarted && conductor.songposition_minusi >= songSeconds); i++)
            Frames(1, frameSeconds);
    }

    private static float[] CountUp()
    {
        float[] samples = new float[(int)(SongSeconds * Rate)];
        for (int i = 0; i < samples.Length; i++) samples[i] = (float)(i / (double)samples.Length);
        return samples;
    }
}
