/*
 * Pairs level names with a StagedLevel, which holds a factory for the "Story" object and an
 * optional step that changes the LevelData. Find looks in the table first, then tests for a joker
 * world, and only then for minimum effects, so a listed level gets its entry whatever the effects
 * setting. The private helpers build the entries when the class is initialised, but the factories
 * inside them run later, and each run makes a new scene object.
 */
namespace Tessaroon;

/// <summary>The built-in levels that code changes, by name: those of the story and the islands, and some others.</summary>
public static class StoryLevels
{
    /// <summary>Levels without a story, whose pictures stand still with reduced effects.</summary>
    private static readonly StagedLevel firstWorld = WithoutScript(StillPicture.PrepareFirstWorld), still = WithoutScript(StillPicture.Prepare),
        shortLevel = WithoutScript(StillPicture.PrepareTagged);

    /// <summary>
    /// Find returns this before it looks at the effects setting, so the preparation has to test
    /// that setting itself.
    /// </summary>
    private static readonly StagedLevel joke = new(static () => new SceneObject("Story").Add<UpsideDown>().Object, RemoveMotionIfReduced);

    /// <summary>
    /// Must stay below the field that sets still: static fields are initialised in the order of the
    /// text, and these entries would otherwise hold null. Keys are whole level names, matched by
    /// case, and a repeated key would silently replace the earlier entry. For unlisted names
    /// outside joker worlds, the prefix decides under minimum effects: "1-2" gets firstWorld, while
    /// "10-2" doesn't start with "1-" and gets shortLevel.
    /// </summary>
    internal static readonly Dictionary<string, StagedLevel> levels = new()
    {
        ["T1-X"] = WithScript(static () => new BarsLevel(isExtra: false)),
        ["T1EX-X"] = WithScript(static () => new BarsLevel(isExtra: true)),
        ["T2-1"] = WithScript(static () => new NoteFieldLevelTutorials(1)),
        ["T2-2"] = WithScript(static () => new NoteFieldLevelTutorials(2)),
        ["T2-3"] = WithScript(static () => new NoteFieldLevelTutorials(3)),
        ["T2-4"] = WithScript(static () => new NoteFieldLevelTutorials(4)),
        ["T2-X"] = WithScript(static () => new NoteFieldLevel(isExtra: false)),
        ["T2EX-X"] = WithScript(static () => new NoteFieldLevel(isExtra: true)),
        ["T3-1"] = WithScript(static () => new PicturedLevel("T3", "island", new SinkingTiles()), RemoveMotionIfReduced),
        ["T3-X"] = WithScript(static () => new Vorivi(isExtra: false), static level => RandomForks.Prepare(level, isExtra: false)),
        ["T3EX-X"] = WithScript(static () => new Vorivi(isExtra: true), static level => RandomForks.Prepare(level, isExtra: true)),
        ["T4-1"] = WithScript(static () => new SunLesson(1)),
        ["T4-2"] = WithScript(static () => new SunLesson(2)),
        ["T4-3"] = WithScript(static () => new SunLesson(3)),
        ["T4-4"] = WithScript(static () => new SunLesson(4)),
        ["T4-X"] = WithScript(static () => new SunLevel(isExtra: false)),
        ["T4EX-X"] = WithScript(static () => new SunLevel(isExtra: true)),
        ["T5-1"] = WithScript(static () => new OverseerLesson(1)),
        ["T5-2"] = WithScript(static () => new OverseerLesson(2)),
        ["T5-3"] = WithScript(static () => new OverseerLesson(3)),
        ["T5-X"] = WithScript(static () => new BossLevelScript(), BossLevelScript.Prepare),
        ["2-X"] = still, ["3-X"] = still, ["4-X"] = still, ["6-X"] = still, ["11-X"] = still, ["B-X"] = still,
        ["12-X"] = WithoutScript(StillPicture.PrepareMorning),
        ["1-X"] = WithScenery(static () => new PicturedLevel("1", "orrery", new SeasonLanterns()), StillPicture.PrepareFirstWorld),
        ["6-1"] = WithScenery(static () => new PicturedLevel("6", "roofs", new RoofLamps()), StillPicture.Prepare),
        ["8-X"] = WithScenery(static () => new PicturedLevel("8", "deep", new SeaFans()), StillPicture.Prepare),
        ["7-X"] = WithScenery(static () => new PicturedLevel("7", "storm", new FarStorm()), StillPicture.Prepare),
        ["6-2"] = WithScenery(static () => new CrossingLevel(), StillPicture.Prepare),
        ["5-X"] = WithScenery(static () => new CanonLevel(), StillPicture.Prepare),
        ["XF-X"] = WithScript(static () => new FanfareLevel()),
        ["XC-X"] = WithScript(static () => new WiresLevel()),
        ["XH-X"] = WithScript(static () => new TreeLevel()),
        ["XR-X"] = WithScript(static () => new RosesLevel()),
        ["RJ-X"] = WithScript(static () => new RopeLevel()),
        ["XN-X"] = WithScript(static () => new PaintBoxLevel()),
        ["PA-X"] = WithScript(static () => new WallpaperLevel()),
        ["XO-X"] = WithScript(static () => new WindowsLevel()),
        ["MN-X"] = WithScript(static () => new MirrorsLevel()),
        ["ML-X"] = WithScript(static () => new CellarLevel()),
        ["XI-X"] = WithScript(static () => new InkLevel()),
        ["XT-X"] = WithScript(static () => new TypewriterLevel()),
        ["MO-X"] = WithScript(static () => new ToyBoxLevel()),
        ["XM-X"] = WithScript(static () => new FerryLevel()),
        ["XS-X"] = WithScript(static () => new ShadowsLevel()),
    };

    /// <summary>
    /// Finds the changes to a level. Levels that aren't in the table have none (null), unless effects are reduced or they belong
    /// to April Fools' Day.
    /// </summary>
    public static StagedLevel? Find(string level) => levels.TryGetValue(level, out StagedLevel? staged) ? staged
        : GCNS.IsJokerWorld(level.Split('-')[0]) ? joke
        : Persistence.visualEffects != VisualEffects.Minimum ? null
        : level.StartsWith("1-") ? firstWorld : shortLevel;

    /// <summary>
    /// Reads the setting when a level is prepared, not when the table is built, so a later change
    /// of the setting counts from the next preparation on. With other settings the level data stays
    /// as it is.
    /// </summary>
    private static void RemoveMotionIfReduced(LevelData level)
    {
        if (Persistence.visualEffects == VisualEffects.Minimum) StillPicture.PrepareTagged(level);
    }

    private static StagedLevel WithoutScript(Action<LevelData> prepare) => new(static () => new SceneObject("Story"), prepare, CanReuseScene: true);
    /// <summary>
    /// The with expression sets the flag on a copy of the record that WithScript returns, so
    /// entries made by WithScript alone keep the default.
    /// </summary>
    private static StagedLevel WithScenery(Func<StoryLevel> make, Action<LevelData> prepare) =>
        WithScript(make, prepare) with { CanReuseScene = true };

    /// <summary>
    /// Without a prepare argument the entry holds null there, and the level data isn't changed
    /// through this table, even with minimum effects.
    /// </summary>
    private static StagedLevel WithScript(Func<StoryLevel> make, Action<LevelData>? prepare = null) => new(() =>
    {
        var stage = new SceneObject("Story");
        // The script is made only here, when the factory runs. UngradedLevel, for one, reads the
        // tempo from scnGame.instance while it is constructed, which would be too early when the
        // table is built.
        stage.Add(make());
        return stage;
    }, prepare);
}
