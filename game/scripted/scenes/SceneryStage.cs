/*
 * Attaches one script to each prop of a loaded plan and leaves the motion to these scripts.
 * AssignParts has to run first, since the steps after it use the part fields. Scripts that react
 * to beats are also listed with the conductor, while the bars, the face and the lightning are
 * wired up in methods of their own.
 */
namespace Tessaroon;

/// <summary>
/// Scenery that follows the song: two kinds of bars, lanterns, a gear, lightning, and things that change on the beat.
/// </summary>
public sealed class SceneryStage : QuorBase
{
    public const string SceneName = "SceneryTest";
    private const int BarCount = 18;
    /// <summary>The picture of bars. Its pivot is at the lower edge, so that they grow upwards.</summary>
    private static readonly Sprite barSprite = WhiteSquare.Sprite with { Pivot = new Vector2(0.5f, 0) };
    private static readonly Color barColor = Color.Hex("4B3A86");

    [Part] private SceneObject gear = null!, star = null!, lamp = null!, tumbler = null!, stumbler = null!;
    [Part] private SceneObject breath = null!, face = null!, friends = null!;
    [Part] private List<SceneObject> lantern = null!;
    [Part] private List<SpriteRenderer> bolt = null!;

    public override void OnCreate()
    {
        ScenePlan plan = ScenePlan.Load("scenery");
        plan.AssignParts(this);
        controller.camy.Attach(plan.Transform);

        foreach (SceneObject each in lantern) each.Add<scrLanternShake>();
        gear.Add<scrACGear>();
        tumbler.Add<RandomRotator3D>();
        stumbler.Add<LegacyRandomRotator3D>();
        breath.Add(new scrVolumeTrackerScale());
        friends.Add(new scrVolumeTrackerFade { maxmultiplier = 2 });
        AddBeatScript(star, new scrPulseOnBeat { pulsewidth = 1.5f, time = 0.4f });
        AddBeatScript(star, new scrOpacityChangeOnBeat { arrOpacity = [1, 0.4f, 0.7f] });
        AddBeatScript(lamp, new scrColorChangeOnBeat { arrcolors = [Palette.Coral, Palette.Sky, Palette.Mint, Palette.Gold] });
        AddFace();
        AddHitBars(plan.Transform);
        AddSongBars();
        AddLightning();
        new SceneObject("Butterflies").Add<scrButterfliesOnFail>();
    }

    /// <summary>
    /// Adding the script to its object isn't enough here: the conductor's onBeats list must hold it
    /// too. The star goes through this twice and so carries two beat scripts.
    /// </summary>
    private static void AddBeatScript(SceneObject target, QuorBase script) => conductor.onBeats.Add((QuorBase)target.Add(script));

    private void AddFace()
    {
        // Starts without a sprite. The order draws the details (22) over the features (21).
        SpriteRenderer Part(string name, int order) => WorldParts.Picture(face.Transform, name, null, order, "Bg");
        face.Add(new EmojiPaintButton { faceSprite = Part("Features", 21), faceDetails = Part("Details", 22) });
    }

    private static void AddHitBars(Transform parent)
    {
        var bars = new scrBgbar[BarCount];
        for (int i = 0; i < BarCount; i++)
        {
            SpriteRenderer bar = MakeBar($"Bar {i}", parent);
            // Centres the row on the parent: with 18 bars, one unit apart, x runs from -8.5 to
            // 8.5.
            bar.Transform.LocalPosition = new Vector3(i - BarCount / 2f + 0.5f, -5, 0);
            bar.Transform.LocalScale = new Vector3(0.7f, 0.2f, 1);
            bars[i] = bar.Add<scrBgbar>();
        }
        // Set on the colour scheme that scrVfx holds, not on the bars, so other readers of that
        // scheme get this colour as well.
        scrVfx.instance.currentColourScheme.colourBarsIdle = barColor;
        parent.Object.Add(new scrBackgroundBars { arrBgbars = bars, indexMultiplier = 4, heightMultiplier = 40 });
    }

    /// <summary>Adds bars that are placed in the world and move along with the camera.</summary>
    private static void AddSongBars()
    {
        // A single bar, complete with its scripts, is handed to scrBarMaker as objBar below. It
        // has no parent, unlike the hit bars, which hang on the plan.
        SpriteRenderer bar = MakeBar("Song Bar", null);
        bar.Color = barColor.WithAlpha(0.35f);
        bar.Object.Add(new scrBgbarnew { minheight = 0.5f, maxheight = 3.5f });
        bar.Object.Add(new scrParallax { Enabled = false, multiplier = Vector2.One });
        var row = new SceneObject("Song Bars");
        row.Transform.Position = new Vector3(0, -5, 0);
        row.Add(new scrBarMaker { objBar = bar.Object, barborder = 0.3f, minfreq = 0, maxfreq = 160 });
    }

    /// <summary>Adds lightning, which strikes on tiles that need two presses.</summary>
    private void AddLightning()
    {
        // Picks tiles 5, 13, 21 and so on. A path of five tiles or fewer gets none.
        for (int i = 5; i < lm.listFloors.Count; i += 8) lm.listFloors[i].tapsNeeded = 2;
        // The friends object also carries the volume fade from OnCreate, so both scripts refer to
        // it.
        new SceneObject("Lightning").Add(new scrTwinLightningManager { lightningBolts = [.. bolt], characters = friends });
    }

    private static SpriteRenderer MakeBar(string name, Transform? parent)
    {
        // Stretching the sprite to one by one unit lets the scale set the bar's size directly: a
        // hit bar with scale 0.7 by 0.2 is 0.7 wide and 0.2 high.
        SpriteRenderer bar = WorldParts.Picture(parent, name, barSprite, layer: "Bg");
        (bar.Fill, bar.Size) = (SpriteFill.Stretched, Vector2.One);
        return bar;
    }
}
