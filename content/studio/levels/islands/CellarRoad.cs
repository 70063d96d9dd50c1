/*
 * Defines a level and stages its scenery. Level hands PlayScene over as its Scene callback, which
 * places the prefabs first and then schedules script calls on the first tiles of certain song
 * lines. The line constants count from zero, as the entries of Verses do, so moving a verse means
 * adjusting them too. AddTorches works from the finished tile positions to find room for lights
 * beside the path.
 */
using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>The path leads down through a window, along a vault and out into the light.</summary>
public static class CellarRoad
{
    private const string PathColor = "fff3e2", Vault = "12282c", Mint = "5ff0c0";
    /// <summary>The lines of the song in which the scenery changes.</summary>
    private const int InsideLine = 1, CrowdLine = 3, SkeletonsLine = 4, CrowdAgainLine = 5, HushLine = 6, LightLine = 7;

    /// <summary>
    /// Must stay above Level: static fields are initialised in textual order, and Level puts this
    /// picture into its list. PlayScene refers to it by the name "dark".
    /// </summary>
    private static readonly PaperPicture dark = CommonPictures.Beam with { Name = "dark" };

    public static readonly WorldLevel Level = new("ML/main", "Cellar Light", CellarSong.Song)
    {
        HitSounds = ("KickRupture", "Sidestick", "ShakerLoud"), Pictures = [dark], Scene = PlayScene,
        Verses =
        [
            new(new(PathColor, Vault, 118)),
            new(new(PathColor, Vault, 122) { Tint = Mint }) { HeadingDeg = -30 },
            new(new(PathColor, Vault, 118) { Tint = Mint }) { HitVolume = 80 },
            new(new(PathColor, Vault, 126) { Tint = Mint }) { HasCheckpoint = true },
            new(new(PathColor, Vault, 122) { Tint = Mint }) { HeadingDeg = -45 },
            new(new(PathColor, Vault, 128) { Tint = Mint }),
            new(new(PathColor, Vault, 112) { Tint = Mint }) { HitVolume = 70 },
            new(new(PathColor, Vault, 130) { Tint = Mint }) { HasCheckpoint = true, ExtraSteps = Verse.InBars(".......x") },
            new(new(PathColor, Vault, 132) { Tint = Mint }) { ExtraSteps = Verse.InBars("...x...x") },
            new(new(PathColor, Vault, 136) { Tint = Mint }) { HeadingDeg = 30, ExtraSteps = "...x...x" },
        ],
    };

    private static void PlayScene(Stage stage)
    {
        // Entrance to the vault: the window, the first lamp and the first change of darkness all
        // belong to this tile.
        int inside = stage.FirstTileOf(InsideLine);
        stage.AddPrefab(0, "nightScenery", "NightScenery", 4, 1, parallax: 90);
        stage.AddPrefab(inside, "window", "Window", 0, 0.6, 170);
        stage.AddPrefab(inside, "lamp", "Lantern", -1.7, 1.9);
        AddTorches(stage, inside);
        // This second group carries the extra tag "friends", by which it alone is hidden at the
        // start and shown again at LightLine.
        stage.AddPrefab(0, "monsterChase friends", "MonsterChase", 0, 0, 150, keepsSize: true);
        stage.AddPrefab(0, "monsterChase", "MonsterChase", 0, 0, 150, keepsSize: true);
        stage.AddPrefab(0, "skeletons", "Skeletons", 0, 0);
        stage.AddPathCover("darkness", "dark", "04090c");

        stage.Call(0, "HideDecorations(str:friends)");
        stage.Call(inside, "Shatter(str:window)", "HideNightScenery()", "DontLightUpFloors()", "FadeInDarkness(0.55)");
        stage.Call(stage.FirstTileOf(CrowdLine), "StartMob()");
        // The mob and the skeletons take turns until LightLine, where both appear together.
        stage.Call(stage.FirstTileOf(SkeletonsLine), "StopMob()", "ShowSkeletons()");
        stage.Call(stage.FirstTileOf(CrowdAgainLine), "HideSkeletons()", "StartMob()");
        stage.Call(stage.FirstTileOf(HushLine), "FadeInDarkness(0.58)");
        // It gets light in two steps, which take about a bar.
        stage.Call(stage.FirstTileOf(LightLine), "FadeInDarkness(0.25)", "ShowDecorations(str:friends)", "StartMob()", "ShowSkeletons()");
        // First throws if the line has no step at beat 2 or later, so a change to the song's
        // rhythm has to keep one.
        stage.Call(stage.Steps.First(static step => step.Line == LightLine && step.Note.Beat >= 2).Tile, "FadeInDarkness(0.0)");
    }

    /// <summary>
    /// Hangs up at most one torch or lamp for each bar, and fewer at first: above the bar's first tile, or where the path leaves
    /// more room. Their lights don't touch, because the edge of one would darken the other.
    /// </summary>
    private static void AddTorches(Stage stage, int inside)
    {
        // The distance from a tile to its light, the least distance between successive lights, and
        // the head start for the place above the tile.
        const float away = 1.5f, apart = 3.4f, bonusAbove = 0.4f;
        Vector2[] sides = [new(0, away), new(0, -away), new(-away, 0.2f), new(away, 0.2f)];
        Vector2[] tilePositions = [.. Enumerable.Range(0, stage.Steps[^1].Tile + 1).Select(stage.PositionOf)];
        // Spacing is measured from the entrance at first, so no torch crowds the window.
        Vector2 last = tilePositions[inside];
        // Distance to the nearest tile, capped at 1.5 because the bar's own tile is about that
        // close anyway. Sides with enough room therefore tie.
        float FreeSpaceAt(Vector2 position) => MathF.Min(away, tilePositions.Min(tile => Vector2.Distance(tile, position)));
        foreach (Stage.Step bar in stage.BarStarts.Where(static bar => bar.Line >= CrowdLine || bar.Line >= InsideLine && bar.IsOnEvery(8)))
        {
            // The bonus lets the place above win unless another has over 0.4 more room: 1.2 above
            // counts as 1.6 and beats a free side's 1.5, but 1.0 counts as 1.4 and loses.
            Vector2 side = sides.MaxBy(side => FreeSpaceAt(tilePositions[bar.Tile] + side) + (side.Y == away ? bonusAbove : 0));
            // A skipped bar leaves the last position alone, so the next bar is measured from the
            // light that was really hung.
            if (Vector2.Distance(last, tilePositions[bar.Tile] + side) < apart) continue;
            last = tilePositions[bar.Tile] + side;
            if (bar.Line >= LightLine && bar.IsOnEvery(8)) stage.AddPrefab(bar.Tile, "lamp", "LanternWithChain", side.X, side.Y + 0.3);
            else stage.AddPrefab(bar.Tile, "torch", "Torch", side.X, side.Y);
        }
    }
}
