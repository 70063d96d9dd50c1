namespace Tessaroon.Studio;

/// <summary>1-2: corners. The path leads down stairs, up again and over hills, beside a pond.</summary>
internal static class SteppingStonesLevel
{
    public static LevelDraft Make()
    {
        var level = new LevelBuilder("Stepping Stones", "sub2.ogg", 112, "5fd0c028", new("e3f4ea", "081a26", 112));
        level.AnimateTiles("Extend", 8, "Retract", 6);
        Road road = level.Road;
        Phrase[] lines = [SteppingStones.Down, SteppingStones.DownHome, SteppingStones.Up, SteppingStones.UpHigher,
            SteppingStones.OverHills, SteppingStones.OverHigherHills, SteppingStones.Home];
        int[] tiles = Array.ConvertAll(lines, line => road.AddTune(line));
        road.WriteTo(level.Draft);
        level.AddPart(new("dff5ef", "07222a", 112) { Tint = "6fe0d0" }, tiles[1], tiles[2]);
        level.AddPart(new("e9f7d8", "072622", 125) { Tint = "9fe08c" }, tiles[2], tiles[4]);
        level.AddPart(new("d8e9f6", "091d38", 112) { Tint = "6fb4f0" }, tiles[4], tiles[6]);
        level.AddPart(new("fbfff2", "051f14", 122) { DistantPlanet = "glow", DistantPlanetPosition = (3, 2), DistantPlanetSize = 260,
            Tint = "c8f08c" }, tiles[6], road.NextTile);

        // Long notes sound low and short ones high, so that players can hear the corners.
        for (int i = 0; i < lines.Length; i++)
            level.SetHitSounds(tiles[i], lines[i], note => note.Beats > 1 ? "Kick" : note.Beats < 1 ? "Sidestick" : "SnareAcoustic2");
        LilyPond.Play(level.CreateStage([.. tiles.Zip(lines)]));
        return level.Draft;
    }
}
