namespace Tessaroon.Studio;

/// <summary>The path of T9, with a tile for each note of its tunes.</summary>
public static class PondRoad
{
    public static LevelDraft Make()
    {
        var level = new LevelBuilder("Pond", "main.ogg", PondScore.Normal.Tempo, backgroundLightColor: "00000000", new("f6ecd8", "14203c", 130));
        int first = level.Road.AddTune(Pond.First, mayTwirl: true, Gait.Straight);
        int second = level.Road.AddTune(Pond.Second, mayTwirl: true, Gait.Straight);
        level.BuildPath(PondScore.Normal);
        level.SetHitSounds(first, Pond.First, static _ => "Sidestick");
        level.SetHitSounds(second, Pond.Second, static _ => "ShakerLoud");
        return level.Draft;
    }
}
