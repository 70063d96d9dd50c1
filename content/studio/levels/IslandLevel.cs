/*
 * Lays three tunes as one road, with an open field at the middle one, then gives the later parts
 * their colours and the outer tunes their hit sounds. IslandBeach comes last and animates the
 * picture over all three tunes.
 */
namespace Tessaroon.Studio;

/// <summary>The path of T3-1: two lines of tiles, and an open field between them.</summary>
internal static class IslandLevel
{
    public static readonly PaperPicture[] Pictures = [CommonPictures.Disc, CommonPictures.Beam];

    public static LevelDraft Make()
    {
        var level = new LevelBuilder("No Road at All", "sub1.ogg", 126, "ffc85728", new("fff3e2", "20143a", 120));
        Road road = level.Road;
        int there = road.AddTune(Island.There), field = road.AddTune(Island.Field);
        // Has to stand between Field and Home, so that the field opens at the tune just added.
        road.OpenField(columns: 6, rows: 4, entryRow: 1);
        int home = road.AddTune(Island.Home);
        road.WriteTo(level.Draft);
        level.Draft.Settings["showDefaultBGTile"] = false;
        level.AddPart(new("fff3e2", "274f8f", 125) { Tint = "ffc857" }, field, home);
        level.AddPart(new("fff3e2", "4b2d6b", 120) { Tint = "ff8fab" }, home, road.NextTile);
        level.SetHitSounds(there, Island.There, static note => note.Beat % 2 == 0 ? "Chuck" : "Sidestick");
        level.SetHitSounds(home, Island.Home, static note => note.Beat % 2 == 0 ? "Chuck" : "SnareAcoustic2");
        IslandBeach.Play(level.CreateStage((there, Island.There), (field, Island.Field), (home, Island.Home)));
        return level.Draft;
    }
}
