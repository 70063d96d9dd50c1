namespace Tessaroon.Studio;

/// <summary>Down through a window, along the vault, and out into the light.</summary>
public static class CellarRoad
{
    private const string Road = "fff3e2", Vault = "12282c", Mint = "5ff0c0";
    /// <summary>The lines of the song in which something changes.</summary>
    private const int Inside = 1, Crowd = 3, Bones = 4, Again = 5, Hush = 6, Light = 7;

    private static readonly PaperPicture dark = new("dark", "M0 0H100V100H0Z");

    public static readonly WorldLevel Level = new("ML/main", "Cellar Light", 8, CellarSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Pictures = [dark], Scene = Furnish, Onward = 3,
        Verses =
        [
            new(new(Road, Vault, 118)),
            new(new(Road, Vault, 122) { Tint = Mint }),
            new(new(Road, Vault, 118) { Tint = Mint }) { Volume = 80 },
            new(new(Road, Vault, 126) { Tint = Mint }) { HasCheckpoint = true },
            new(new(Road, Vault, 122) { Tint = Mint }),
            new(new(Road, Vault, 128) { Tint = Mint }),
            new(new(Road, Vault, 112) { Tint = Mint }) { Volume = 70 },
            new(new(Road, Vault, 130) { Tint = Mint }) { HasCheckpoint = true },
            new(new(Road, Vault, 132) { Tint = Mint }),
            new(new(Road, Vault, 136) { Tint = Mint }),
        ],
    };

    private static void Furnish(Stage stage)
    {
        int inside = stage.TileOf(Inside);
        stage.Place(0, "nightScenery", "NightScenery", 4, 1, parallax: 90);
        stage.Place(inside, "window", "Window", 0, 0.6, 170);
        foreach (Stage.Step bar in stage.Bars.Where(static bar => bar.Line >= Inside)) stage.Place(bar.Tile, "torch", "Torch", 0, 1.5);
        stage.Place(0, "monsterChase friends", "MonsterChase", 0, 0, 130);
        stage.Place(0, "monsterChase", "MonsterChase", 0, 0);
        stage.Place(0, "skeletons", "Skeletons", 0, 0);
        stage.Cover("darkness", "dark", "04090c");

        stage.Call(0, "HideDecorations(str:friends)");
        stage.Call(inside, "Shatter(str:window)", "HideNightScenery()", "DontLightUpFloors()", "FadeInDarkness(0.6)");
        stage.Call(stage.TileOf(Crowd), "StartMob()");
        stage.Call(stage.TileOf(Bones), "StopMob()", "ShowSkeletons()");
        stage.Call(stage.TileOf(Again), "HideSkeletons()", "StartMob()");
        stage.Call(stage.TileOf(Hush), "FadeInDarkness(0.7)");
        stage.Call(stage.TileOf(Light), "FadeInDarkness(0.0)", "ShowDecorations(str:friends)", "StartMob()", "ShowSkeletons()");
    }
}
