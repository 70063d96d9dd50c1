using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>The path leads down through a window, along a vault and out into the light.</summary>
public static class CellarRoad
{
    private const string Road = "fff3e2", Vault = "12282c", Mint = "5ff0c0";
    /// <summary>The lines of the song in which the scenery changes.</summary>
    private const int Inside = 1, Crowd = 3, Bones = 4, Again = 5, Hush = 6, Light = 7;

    private static readonly PaperPicture dark = Papers.Beam with { Name = "dark" };

    public static readonly WorldLevel Level = new("ML/main", "Cellar Light", CellarSong.Song)
    {
        Steps = ("KickRupture", "Sidestick", "ShakerLoud"), Pictures = [dark], Scene = Furnish,
        Verses =
        [
            new(new(Road, Vault, 118)),
            new(new(Road, Vault, 122) { Tint = Mint }) { HeadDeg = -30 },
            new(new(Road, Vault, 118) { Tint = Mint }) { Volume = 80 },
            new(new(Road, Vault, 126) { Tint = Mint }) { HasCheckpoint = true },
            new(new(Road, Vault, 122) { Tint = Mint }) { HeadDeg = -45 },
            new(new(Road, Vault, 128) { Tint = Mint }),
            new(new(Road, Vault, 112) { Tint = Mint }) { Volume = 70 },
            new(new(Road, Vault, 130) { Tint = Mint }) { HasCheckpoint = true, Strokes = Verse.InBars(".......x") },
            new(new(Road, Vault, 132) { Tint = Mint }) { Strokes = Verse.InBars("...x...x") },
            new(new(Road, Vault, 136) { Tint = Mint }) { HeadDeg = 30, Strokes = "...x...x" },
        ],
    };

    private static void Furnish(Stage stage)
    {
        int inside = stage.TileOf(Inside);
        stage.Place(0, "nightScenery", "NightScenery", 4, 1, parallax: 90);
        stage.Place(inside, "window", "Window", 0, 0.6, 170);
        stage.Place(inside, "lamp", "Lantern", -1.7, 1.9);
        HangTorches(stage, inside);
        stage.Place(0, "monsterChase friends", "MonsterChase", 0, 0, 150, keepsSize: true);
        stage.Place(0, "monsterChase", "MonsterChase", 0, 0, 150, keepsSize: true);
        stage.Place(0, "skeletons", "Skeletons", 0, 0);
        stage.Cover("darkness", "dark", "04090c");

        stage.Call(0, "HideDecorations(str:friends)");
        stage.Call(inside, "Shatter(str:window)", "HideNightScenery()", "DontLightUpFloors()", "FadeInDarkness(0.55)");
        stage.Call(stage.TileOf(Crowd), "StartMob()");
        stage.Call(stage.TileOf(Bones), "StopMob()", "ShowSkeletons()");
        stage.Call(stage.TileOf(Again), "HideSkeletons()", "StartMob()");
        stage.Call(stage.TileOf(Hush), "FadeInDarkness(0.58)");
        // It gets light in two steps, which take about a bar.
        stage.Call(stage.TileOf(Light), "FadeInDarkness(0.25)", "ShowDecorations(str:friends)", "StartMob()", "ShowSkeletons()");
        stage.Call(stage.Steps.First(static step => step.Line == Light && step.Note.Beat >= 2).Tile, "FadeInDarkness(0.0)");
    }

    /// <summary>
    /// Hangs up at most one torch or lamp for each bar, and fewer at first: above the bar's first tile, or where the path leaves
    /// more room. Their lights don't touch, because the edge of one would darken the other.
    /// </summary>
    private static void HangTorches(Stage stage, int inside)
    {
        const float away = 1.5f, apart = 3.4f, bonusAbove = 0.4f;
        Vector2[] sides = [new(0, away), new(0, -away), new(-away, 0.2f), new(away, 0.2f)];
        Vector2[] road = [.. Enumerable.Range(0, stage.Steps[^1].Tile + 1).Select(stage.PlaceOf)];
        Vector2 last = road[inside];
        float RoomAt(Vector2 place) => MathF.Min(away, road.Min(tile => Vector2.Distance(tile, place)));
        foreach (Stage.Step bar in stage.Bars.Where(static bar => bar.Line >= Crowd || bar.Line >= Inside && bar.IsOn(8)))
        {
            Vector2 side = sides.MaxBy(side => RoomAt(road[bar.Tile] + side) + (side.Y == away ? bonusAbove : 0));
            if (Vector2.Distance(last, road[bar.Tile] + side) < apart) continue;
            last = road[bar.Tile] + side;
            if (bar.Line >= Light && bar.IsOn(8)) stage.Place(bar.Tile, "lamp", "LanternWithChain", side.X, side.Y + 0.3);
            else stage.Place(bar.Tile, "torch", "Torch", side.X, side.Y);
        }
    }
}
