namespace Tessaroon.Studio;

/// <summary>The road of T9, a tile for each note of its tunes.</summary>
public static class PondRoad
{
    public static LevelSheet Make()
    {
        var level = new Scenery("Pond", "main.ogg", PondScore.Normal.Tempo, difficulty: 3, light: "00000000", new("f6ecd8", "14203c", 130));
        int quick = level.Road.Follow(Pond.Quick, mayTwirl: true);
        int slow = level.Road.Follow(Pond.Slow, mayTwirl: true);
        level.Road.Lay(level.Sheet);
        level.Drum(quick, Pond.Quick, static _ => "Sidestick");
        level.Drum(slow, Pond.Slow, static _ => "ShakerLoud");
        return level.Sheet;
    }
}
