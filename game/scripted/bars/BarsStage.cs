/*
 * Turns the loaded plan into a running level. Build hangs the plan on the camera, lets it fill the
 * part fields and only then calls MakeLevel, which reads them. MakeLevel dresses the quads and
 * threads, sets bars and wheels in motion, lays out the medals and passes everything to a new
 * BarsLevel script. The object returned is the one with that script; the scenery stays under the
 * plan's own object.
 */
namespace Tessaroon;

/// <summary>Puts the bars level's scenery, from the plan "bars", behind its road: it goes along with the camera.</summary>
public sealed class BarsStage
{
    private const float MedalDistance = 1.42f, MedalSize = 1.15f;
    /// <summary>Wider and higher than any view, so that no edge shows when it sways.</summary>
    private static readonly Vector2 backdrop = new(26, 17), threadSize = new(26, 2.4f);

    /// <summary>
    /// The part fields are empty until plan.Give has run.
    /// </summary>
    [Part] private Transform wobble = null!;
    [Part] private SceneObject plasma = null!, plasmaCover = null!, mainCover = null!, night = null!, medals = null!;
    [Part] private List<SceneObject> laser = null!, triangle = null!, thread = null!, bar = null!, wheel = null!;

    /// <summary>Needs the level's tiles.</summary>
    public static SceneObject Build(bool isExtra)
    {
        ScenePlan plan = ScenePlan.Load("bars");
        // Needs the camera to exist already.
        scrCamera.instance.Carry(plan.Transform);
        plan.Object.Add(new scrBackgroundSizeFollowCamera { startObjScale = 1 });
        var stage = new BarsStage();
        plan.Give(stage);
        return stage.MakeLevel(plan.Object, isExtra);
    }

    private SceneObject MakeLevel(SceneObject scenery, bool isExtra)
    {
        AddBackdrop(plasma, "Scenery/Plasma").Color = Color.White;
        AddBackdrop(plasmaCover, null).Color = AddBackdrop(mainCover, null).Color = Color.Black;
        AddBackdrop(night, "Scenery/Night");
        for (int i = 0; i < thread.Count; i++) AddThread(thread[i], i);
        SetInMotion();
        // The number of medals comes from the data of the world that isExtra selects.
        List<Vorivi_Medal> row =
            Vorivi_Medal.MakeRow(medals.Transform, GCNS.worldData[BarsLevel.WorldOf(isExtra)].medalCount, MedalDistance);
        foreach (Vorivi_Medal medal in row) medal.Transform.LocalScale = new Vector3(MedalSize);
        var level = new SceneObject("Bars Level");
        // The initializer fills the fields before Add receives the script.
        level.Add(new BarsLevel
        {
            slumpo = isExtra, scenery = scenery, wobbleStuff = wobble,
            bgcoverSome = Figure(plasmaCover), bgcoverAll = Figure(mainCover),
            lasers = laser.ConvertAll(Figure), tris = triangle.ConvertAll(Figure), threads = thread.ConvertAll(Figure),
            BGsToStretch = [plasma, plasmaCover, mainCover, night], highQualBG = [plasma, .. wheel],
            endingMedals = row, endingStuff = row.ConvertAll(static medal => medal.Object),
            sectionJudgment = HudTemplates.WorldText(level.Transform, "Section Judgment"),
        });
        // Has to follow the script's creation, because AddFrost fetches it from the level.
        if (isExtra) AddFrost(level);
        return level;
    }

    /// <summary>Bars lean with the camera, no two alike; wheels turn against each other, on the first and third beat.</summary>
    private void SetInMotion()
    {
        for (int i = 0; i < bar.Count; i++)
        {
            bar[i].Add<BarFade>();
            // The remainder scatters the factors between 0.5 and 1.5. With 8 bars, the second gets
            // 0.5 + 7/7 = 1.5 and the third 0.5 + 6/7, about 1.36. They all differ unless the
            // number of bars is a multiple of 7. It takes at least two bars, as the divisor is
            // their number less one.
            bar[i].Add(new BarRotate { mult = 0.5f + i * 7 % bar.Count / (bar.Count - 1f) });
        }
        for (int i = 0; i < wheel.Count; i++)
            wheel[i].Add(i % 2 == 0 ? new scrACGear { beatInBar = 1 } : new scrACGear { beatInBar = 3, targetRot = -45 });
    }

    /// <summary>What bursts out of cold tiles.</summary>
    private static void AddFrost(SceneObject level)
    {
        const int each = 18;
        FrameSheet drawing = Content.LoadDrawing("figures/clockwork")!;
        // Makes 18 sprites of one frame in advance, switched off, so whatever shows one must
        // enable it. The frame must exist in the drawing.
        List<Vorivi_Sprite> Make(string frame) => [.. Enumerable.Range(0, each).Select(_ =>
        {
            Vorivi_Sprite sparkle = Vorivi_Sprite.AddTo(new SceneObject(frame, level.Transform), [drawing.Find(frame)!]);
            (sparkle.render.SortingLayerName, sparkle.render.Enabled) = ("FloorTop", false);
            return sparkle;
        })];
        BarsLevel script = level.Get<BarsLevel>()!;
        (script.tile_Star, script.tile_Glow) = (Make("flake"), Make("puff"));
    }

    private static Vorivi_Sprite Figure(SceneObject thing) => Vorivi_Sprite.AddTo(thing, []);

    private static SpriteRenderer AddBackdrop(SceneObject thing, string? shader) => Fill(thing, shader, backdrop);

    /// <summary>No two hang alike.</summary>
    private static void AddThread(SceneObject thing, int number)
    {
        SpriteRenderer line = Fill(thing, "Scenery/Thread", threadSize);
        // The material is told the size of the quad as well, so both come from threadSize.
        line.Material.SetVector("_Size", new Vector4(threadSize, 0, 0));
        // Waves go 1.3, 1.65, 2 and so on, while the phase shifts by 0.31 per thread.
        line.Material.SetFloat("_Waves", 1.3f + 0.35f * number);
        line.Material.SetFloat("_Phase", 0.31f * number);
    }

    private static SpriteRenderer Fill(SceneObject thing, string? shader, Vector2 size)
    {
        SpriteRenderer quad = thing.GetOrAdd<SpriteRenderer>();
        quad.Sprite = Blank.Sprite;
        (quad.Fill, quad.Size) = (SpriteFill.Stretched, size);
        // Without a shader name the renderer keeps its material, as the black covers do. Otherwise
        // each call makes a new one, so the values set for one thread don't reach the others.
        if (shader != null) quad.SharedMaterial = new Material(shader);
        return quad;
    }
}
