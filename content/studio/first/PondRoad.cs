namespace Tessaroon.Studio;

/// <summary>The path of T9, with a tile for each note of its tunes.</summary>
public static class PondRoad
{
    public static LevelSheet Make()
    {
        var level = new Scenery("Pond", "main.ogg", PondScore.Normal.Tempo, light: "00000000", new("f6ecd8", "14203c", 130));
        int first = level.Road.Follow(Pond.First, mayTwirl: true, Gait.Straight);
        int second = level.Road.Follow(Pond.Second, mayTwirl: true, Gait.Straight);
        level.LayRoad(PondScore.Normal);
        level.Drum(first, Pond.First, static _ => "Sidestick");
        level.Drum(second, Pond.Second, static _ => "ShakerLoud");
        return level.Sheet;
    }
}
