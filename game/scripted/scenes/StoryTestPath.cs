namespace Tessaroon;

/// <summary>A short level without a file, for scenes that try out parts of the story.</summary>
public sealed class StoryTestPath : QuorBase
{
    /// <summary>The song of one of the first levels, so that scenery that follows a song can be tried.</summary>
    private const string Song = "sub1.ogg", SongLevel = "1-1";
    private const float SongBpm = 100;

    /// <summary>Cached, because these scenes are opened again and again.</summary>
    private static AudioClip? song;

    /// <summary>The direction in which each tile leads, in degrees.</summary>
    public float[] angles = [];

    public override void OnCreate()
    {
        lm.floorAngles = angles;
        (lm.lm2.BigTiles, lm.lm2.tilecolor) = (true, Palette.Cream);
        SetUpSong();
        foreach (scrFloor floor in lm.MakeLevel()) floor.SetTrackStyle(TrackStyle.Standard, initial: true);
        scrFloor end = lm.listFloors[^1];
        // The portal leads out, because these scenes have no next level.
        (end.isportal, end.levelnumber) = (true, Portal.PemmelDLCMapExit);
    }

    /// <summary>Sets the song up. Works in any scene with a level maker.</summary>
    public static void SetUpSong()
    {
        lm.bpm_forSceneUseOnly = SongBpm;
        lm.pitch_forSceneUseOnly = 1;
        lm.volume_forSceneUseOnly = 1;
        lm.CopyProperties();
        conductor.song.Clip = song ??= audioManager.FindOrLoadAudioClip(Song, SongLevel);
    }
}
