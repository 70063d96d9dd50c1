namespace Tessaroon;

/// <summary>The built-in levels that code changes, by name: those of the story and the islands, and some others.</summary>
public static class StoryLevels
{
    /// <summary>Levels without a story, whose pictures stand still with reduced effects.</summary>
    private static readonly StagedLevel firstWorld = Still(StillPicture.PrepareFirstWorld), still = Still(StillPicture.Prepare),
        shortLevel = Still(StillPicture.PrepareTagged);

    private static readonly StagedLevel joke = new(static () => new SceneObject("Story").Add<UpsideDown>().Object, StopIfCalm);

    internal static readonly Dictionary<string, StagedLevel> known = new()
    {
        ["T1-X"] = Stage(static () => new BarsLevel(isExtra: false)),
        ["T1EX-X"] = Stage(static () => new BarsLevel(isExtra: true)),
        ["T2-1"] = Stage(static () => new NoteFieldLevelTutorials(1)),
        ["T2-2"] = Stage(static () => new NoteFieldLevelTutorials(2)),
        ["T2-3"] = Stage(static () => new NoteFieldLevelTutorials(3)),
        ["T2-4"] = Stage(static () => new NoteFieldLevelTutorials(4)),
        ["T2-X"] = Stage(static () => new NoteFieldLevel(isExtra: false)),
        ["T2EX-X"] = Stage(static () => new NoteFieldLevel(isExtra: true)),
        ["T3-1"] = Stage(static () => new PicturedLevel("T3", "island", new SinkingTiles()), StopIfCalm),
        ["T3-X"] = Stage(static () => new Vorivi(isExtra: false), static level => SumsRoad.Prepare(level, isExtra: false)),
        ["T3EX-X"] = Stage(static () => new Vorivi(isExtra: true), static level => SumsRoad.Prepare(level, isExtra: true)),
        ["T4-1"] = Stage(static () => new SunLesson(1)),
        ["T4-2"] = Stage(static () => new SunLesson(2)),
        ["T4-3"] = Stage(static () => new SunLesson(3)),
        ["T4-4"] = Stage(static () => new SunLesson(4)),
        ["T4-X"] = Stage(static () => new SunLevel(isExtra: false)),
        ["T4EX-X"] = Stage(static () => new SunLevel(isExtra: true)),
        ["T5-1"] = Stage(static () => new OverseerLesson(1)),
        ["T5-2"] = Stage(static () => new OverseerLesson(2)),
        ["T5-3"] = Stage(static () => new OverseerLesson(3)),
        ["T5-X"] = Stage(static () => new BossLevelScript(), BossLevelScript.Prepare),
        ["2-X"] = still, ["3-X"] = still, ["4-X"] = still, ["6-X"] = still, ["11-X"] = still, ["B-X"] = still,
        ["12-X"] = Still(StillPicture.PrepareMorning),
        ["1-X"] = Picture(static () => new PicturedLevel("1", "orrery", new SeasonLanterns()), StillPicture.PrepareFirstWorld),
        ["6-1"] = Picture(static () => new PicturedLevel("6", "roofs", new RoofLamps()), StillPicture.Prepare),
        ["8-X"] = Picture(static () => new PicturedLevel("8", "deep", new SeaFans()), StillPicture.Prepare),
        ["7-X"] = Picture(static () => new PicturedLevel("7", "storm", new FarStorm()), StillPicture.Prepare),
        ["6-2"] = Picture(static () => new CrossingLevel(), StillPicture.Prepare),
        ["5-X"] = Picture(static () => new CanonLevel(), StillPicture.Prepare),
        ["XF-X"] = Stage(static () => new FanfareLevel()),
        ["XC-X"] = Stage(static () => new WiresLevel()),
        ["XH-X"] = Stage(static () => new TreeLevel()),
        ["XR-X"] = Stage(static () => new RosesLevel()),
        ["RJ-X"] = Stage(static () => new RopeLevel()),
        ["XN-X"] = Stage(static () => new PaintBoxLevel()),
        ["PA-X"] = Stage(static () => new WallpaperLevel()),
        ["XO-X"] = Stage(static () => new WindowsLevel()),
        ["MN-X"] = Stage(static () => new MirrorsLevel()),
        ["ML-X"] = Stage(static () => new CellarLevel()),
        ["XI-X"] = Stage(static () => new InkLevel()),
        ["XT-X"] = Stage(static () => new TypewriterLevel()),
        ["MO-X"] = Stage(static () => new ToyBoxLevel()),
        ["XM-X"] = Stage(static () => new FerryLevel()),
        ["XS-X"] = Stage(static () => new ShadowsLevel()),
    };

    /// <summary>
    /// Finds the changes to a level. Levels that aren't in the table have none (null), unless effects are reduced or they belong
    /// to April Fools' Day.
    /// </summary>
    public static StagedLevel? Find(string level) => known.TryGetValue(level, out StagedLevel? staged) ? staged
        : GCNS.IsJokerWorld(level.Split('-')[0]) ? joke
        : Persistence.visualEffects != VisualEffects.Minimum ? null
        : level.StartsWith("1-") ? firstWorld : shortLevel;

    private static void StopIfCalm(LevelData level)
    {
        if (Persistence.visualEffects == VisualEffects.Minimum) StillPicture.PrepareTagged(level);
    }

    private static StagedLevel Still(Action<LevelData> prepare) => new(static () => new SceneObject("Story"), prepare, IsPicture: true);
    private static StagedLevel Picture(Func<StoryLevel> make, Action<LevelData> prepare) => Stage(make, prepare) with { IsPicture = true };

    private static StagedLevel Stage(Func<StoryLevel> make, Action<LevelData>? prepare = null) => new(() =>
    {
        var stage = new SceneObject("Story");
        stage.Add(make());
        return stage;
    }, prepare);
}
