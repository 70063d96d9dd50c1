namespace Tessaroon.Studio;

/// <summary>A short level along one of the <see cref="FeaturedSongs"/>; its folder bears its number.</summary>
public sealed record FeaturedLevel(int Id, string Title, int Difficulty, ShortSong Song)
{
    public required string Description { get; init; }
    /// <summary>One for each line of the song.</summary>
    public required Look[] Looks { get; init; }
    public required string Light { get; init; }
    /// <summary>On the strong beats, on the others, and between them.</summary>
    public required (string Strong, string Weak, string Between) Steps { get; init; }
    public required string IconColor { get; init; }
    /// <summary>The lines of the icon, drawn on a field of 39 units.</summary>
    public required string Icon { get; init; }
    public bool Twirls { get; init; } = true;
    /// <summary>How tiles come and go.</summary>
    public string Coming { get; init; } = "Extend";
    public string Going { get; init; } = "Retract";
    /// <summary>Of the fewest steps, what a practised player reaches.</summary>
    public double SpeedTrialAim { get; init; } = 1.2;

    public LevelSheet Make()
    {
        var level = new Scenery(Title, "song.ogg", Song.BeatsPerMinute, Difficulty, Light, Looks[0]);
        foreach ((string name, object value) in new (string, object)[]
        {
            ("levelDesc", Description), ("previewImage", "portal.png"), ("previewIcon", "icon.png"),
            ("previewIconColor", IconColor), ("levelTags", "Tessaroon"), ("speedTrialAim", SpeedTrialAim),
        }) level.Sheet.Settings[name] = value;
        level.AnimateTiles(Coming, 6, Going, 4);
        // A third of a beat or less would turn the road back under the planets.
        static double Hurry(double beats) => beats < 0.4 ? 2 : 1;
        Phrase[] tunes = Song.Tunes;
        int[] tiles = Array.ConvertAll(tunes, tune => level.Road.Follow(tune, Twirls, Hurry));
        level.Road.Lay(level.Sheet);
        for (int i = 0; i < tunes.Length; i++)
        {
            if (i > 0) level.Part(Looks[i], tiles[i], i + 1 < tiles.Length ? tiles[i + 1] : level.Road.NextTile);
            level.Drum(tiles[i], tunes[i], StepOn, volume: i == 2 ? 75 : 100);
        }
        return level.Sheet;
    }

    private string StepOn(Note note)
    {
        double within = note.Beat % 1;
        if (within is > 0.02 and < 0.98) return Steps.Between;
        return (int)Math.Round(note.Beat) % 2 == 0 ? Steps.Strong : Steps.Weak;
    }
}
