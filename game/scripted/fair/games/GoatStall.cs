/*
 * Runs a stretch of the level in which goats look at the player four times and a countdown shows
 * how long to keep holding. SetUp builds the goats, a number text per watch and one bar shared by
 * the watches; RegisterActions ties the methods to beats, with slumpo choosing the table. In each
 * watch DremmDoGoat turns the goats, and DremmDoBar starts the count 0.95 beats later.
 * DremmGoatUpdate derives hiding from the enabled numbers, which halts the gears, and calls FireAt
 * when the run fails on a goat's tile.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>While the goats watch, players must hold the key until the countdown ends. Gears and music stop meanwhile.</summary>
public sealed class GoatStall : FairPiece
{
    private const float Bpm = 215, RollDeg = -10, LastRollDeg = -50;
    /// <summary>
    /// Keep start numbers at or below MaxPulses: the count takes at most that many steps, and only
    /// the step to 0 switches the number off and so ends hiding.
    /// </summary>
    private const int WatchCount = 4, MaxPulses = 10;

    /// <summary>
    /// When the goats watch and for how many beats, the number at which the countdown begins, and after how many beats and how
    /// quickly it fades; -1 if it doesn't.
    /// </summary>
    private readonly record struct WatchPeriod(float StartBeat, float DurationBeats, int StartNumber, float FadeDelayBeats = -1, float FadeBeats = 0);

    /// <summary>
    /// Each number lasts DurationBeats / StartNumber beats: (749, 6, 4) gives 1.5 beats, (769, 2,
    /// 4, 1) half a beat. Periods must not overlap, because they share one bar and one set of
    /// goats. The second normal one empties the bar at 758 + 0.95 + 6 = 764.95, before the next
    /// starts at 769. Both tables need WatchCount entries.
    /// </summary>
    private static readonly WatchPeriod[] watches = [new(749, 4, 4), new(758, 6, 6), new(769, 5, 5, 1, 4), new(779, 5, 5, 0, 3)],
        extraWatches = [new(749, 6, 4), new(760, 4, 4, 3), new(769, 2, 4, 1), new(776, 10, 10, 0, 3)];

    [Part("goats")] private List<SpriteRenderer> scenery = null!;
    [Part] private List<Transform> gear = null!;
    [Part("goat")] private List<SceneObject> goatAnchors = null!;
    [Part] private Transform badge = null!;

    public readonly List<Vorivi_Goat> dremmlar_goats = [];
    /// <summary>
    /// Indexed by watch. Stops the strip's fade from being started again in each frame that the
    /// player spends on the following tile.
    /// </summary>
    public readonly bool[] goatFloorHidden = new bool[WatchCount];
    /// <summary>
    /// The first is worked out anew in each DremmGoatUpdate; the second tells DremmFadeOutQ that a
    /// fade is under way.
    /// </summary>
    public bool hiding, dremmfading;
    private List<Vorivi_Sprite> dremmlar_bgstuff = [];
    /// <summary>
    /// One text per watch, since a watch may leave its text faded to alpha 0.
    /// </summary>
    private readonly List<Text> dremmlar_numbers = [];
    private Vorivi_Bar countdownBar = null!;
    /// <summary>
    /// Indexed by goat, not by watch, and refilled at each watch. The four lists set the limit on
    /// goats: a fifth would be out of range in DremmDoGoat.
    /// </summary>
    private readonly List<Tween>[] watchTweens = [[], [], [], []];
    /// <summary>
    /// Beats the gears have turned so far. It stands still during a countdown, so the gears go on
    /// from the same angle afterwards.
    /// </summary>
    private float gearBeat;

    public override void SetUp()
    {
        dremmlar_bgstuff = HideScenery(scenery);
        foreach (SceneObject anchor in goatAnchors) dremmlar_goats.Add(MakeGoat(anchor));
        for (int i = 0; i < WatchCount; i++)
        {
            Text number = HudTemplates.MakeWorldText(badge, "Count");
            number.Transform.Parent!.LocalScale *= 1.9f;
            number.Content = "";
            number.Color = Color.White;
            number.OutlineWidth = 0;
            number.Enabled = false;
            dremmlar_numbers.Add(number);
        }
        countdownBar = MakeBar();
    }

    public override void RegisterActions()
    {
        mb(732, DremmSetup, 749);
        mu(736, DremmGoatUpdate, 794);
        mbq(737, DremmFadeIn, DremmShowAtOnce, 786);
        // Must be the same choice as in DremmDoGoat and DremmDoBar, which look up the table again
        // by index.
        WatchPeriod[] all = slumpo ? extraWatches : watches;
        ReadOnlySpan<Action> goats = [DremmGoat1, DremmGoat2, DremmGoat3, DremmGoat4], bars = [DremmBar1, DremmBar2, DremmBar3, DremmBar4];
        for (int i = 0; i < WatchCount; i++)
        {
            mb(all[i].StartBeat, goats[i], -1);
            // The bar starts 0.95 beats after the turn and empties at DurationBeats + 0.95, just
            // before the goats turn away at DurationBeats + 1.
            mb(all[i].StartBeat + 0.95f, bars[i], -1);
        }
        mb(786, DremmFadeOut, -1);
        // Comes just after DremmFadeOut, so that dremmfading is already set if the fade has begun.
        mb(786.1f, DremmFadeOutQ, 9999);
    }

    /// <summary>
    /// Makes the goats present but transparent, the state from which FadeIn brings them to white.
    /// </summary>
    public void DremmSetup()
    {
        level.EnableStuff(dremmlar_bgstuff);
        foreach (Vorivi_Goat goat in dremmlar_goats)
        {
            goat.Enable();
            goat.goatHead.materialColor = level.whiteClear;
        }
    }

    public void DremmFadeIn() => FadeIn(BeatsToSeconds(8));

    /// <summary>
    /// Does the setup itself, then fades in over zero seconds.
    /// </summary>
    public void DremmShowAtOnce()
    {
        DremmSetup();
        FadeIn(0);
    }

    public void DremmGoat1() => DremmDoGoat(0);
    public void DremmGoat2() => DremmDoGoat(1);
    public void DremmGoat3() => DremmDoGoat(2);
    public void DremmGoat4() => DremmDoGoat(3);
    public void DremmBar1() => DremmDoBar(0);
    public void DremmBar2() => DremmDoBar(1);
    public void DremmBar3() => DremmDoBar(2);
    public void DremmBar4() => DremmDoBar(3);

    public void DremmFadeOut()
    {
        dremmfading = true;
        level.FadeStuff(dremmlar_bgstuff, 0, BeatsToSeconds(8));
        foreach (Vorivi_Goat goat in dremmlar_goats) level.FadeStuff(goat.goatHead, 0, BeatsToSeconds(8));
    }

    /// <summary>Removes the goats in runs that start after they have left.</summary>
    public void DremmFadeOutQ()
    {
        // Deactivating the goats here would cut off the eight-beat fade.
        if (dremmfading) return;
        foreach (Vorivi_Goat goat in dremmlar_goats) goat.Object.SetActive(false);
    }

    /// <summary>All four goats turn round to watch, and back again afterwards.</summary>
    public void DremmDoGoat(int which)
    {
        // After a failure a new turn would work against the one that FireAt has given to the
        // firing goat.
        if (HasRunFailed) return;
        float durationBeats = (slumpo ? extraWatches : watches)[which].DurationBeats;
        for (int w = 0; w < dremmlar_goats.Count; w++)
        {
            Vorivi_Goat goat = dremmlar_goats[w];
            Transform eye = goat.goatEyeLight.Transform;
            float rollDeg = w == 3 ? LastRollDeg : RollDeg;
            goat.goatEyeLight.render.Enabled = true;
            goat.SetWatching(true, rollDeg, BeatsToSeconds(0.5f));
            // Kept so that FireAt can cancel them; otherwise a goat that fires would still turn
            // away on schedule. For 4 beats, the light opens from beat 0.5 to 1.5, the goat turns
            // away at 5, and the light closes from 4.5 to 5.5. DurationBeats must be at least 1,
            // or the wait between opening and closing would be negative.
            watchTweens[w] =
            [
                Tweens.Group().Wait(BeatsToSeconds(durationBeats + 1)).Call(() => goat.SetWatching(false, 0, BeatsToSeconds(0.5f)))
                    .OnPausableRealTime(),
                Tweens.Group().Wait(BeatsToSeconds(0.5f)).Append(eye.ScaleTo(Vector3.One, BeatsToSeconds(1), Ease.OutBack))
                    .Wait(BeatsToSeconds(durationBeats - 1))
                    .Append(eye.ScaleTo(new Vector3(1, 0, 1), BeatsToSeconds(1), Ease.InBack)).OnPausableRealTime(),
            ];
        }
    }

    /// <summary>Counts down with a pulse for each number, while the bar below runs out. Both may fade early.</summary>
    public void DremmDoBar(int which)
    {
        WatchPeriod watch = (slumpo ? extraWatches : watches)[which];
        Text number = dremmlar_numbers[which];
        Transform numberTransform = number.Transform;
        (number.Enabled, number.Content) = (true, $"{watch.StartNumber}");
        // The steps add up to DurationBeats, so the number reaches 0 when the bar is empty.
        float stepSeconds = BeatsToSeconds(watch.DurationBeats / watch.StartNumber);
        TweenGroup pulses = Tweens.Group();
        // From a start of 4, the steps show 3, 2, 1 and then hide the text. The first number is
        // set before the loop and lasts one step as well.
        for (int k = 1; k <= Math.Min(watch.StartNumber, MaxPulses); k++)
        {
            // Declared inside the loop so that each callback keeps its own value; a shared
            // variable would give them all the last one.
            int left = watch.StartNumber - k;
            pulses.Append(numberTransform.ScaleTo(1, 0)).Append(numberTransform.ScaleTo(0.8f, stepSeconds, Ease.OutCubic)).Call(() =>
            {
                number.Content = $"{left}";
                if (left == 0) number.Enabled = false;
            });
        }
        pulses.OnPausableRealTime();
        EmptyBar(BeatsToSeconds(watch.DurationBeats));
        // A delay of 0 is a real value and fades from the start, so only negative delays return
        // here. With (760, 4, 4, 3) the fade length is 0, and number and bar vanish after 3 of the
        // 4 beats. The pulses are a separate group, so the count goes on unseen until it switches
        // the number off.
        if (watch.FadeDelayBeats < 0) return;
        float fadeSeconds = BeatsToSeconds(watch.FadeBeats);
        Tweens.Group().Wait(BeatsToSeconds(watch.FadeDelayBeats)).Append(number.FadeTo(0, fadeSeconds, Ease.Linear))
            .Join(countdownBar.backBar.FadeMaterial(level.whiteClear, fadeSeconds))
            .Join(countdownBar.frontBar.FadeMaterial(level.whiteClear, fadeSeconds))
            .OnPausableRealTime();
    }

    public void DremmGoatUpdate()
    {
        // Must precede TurnGears, which reads it in the same frame.
        hiding = dremmlar_numbers.Exists(static number => number.Enabled);
        float seconds = (float)Time.Now;
        for (int i = 0; i < dremmlar_goats.Count; i++)
        {
            Vorivi_Goat goat = dremmlar_goats[i];
            // One swing takes 8 beats, about 2.2 seconds at 215 beats per minute, and neighbouring
            // goats are a quarter swing apart. The offset is added to initpos rather than to the
            // current position, so it can't build up.
            float bob = 0.3f * MathF.Sin(i * MathF.PI / 2 + seconds * Bpm / 60 * MathF.PI / 4);
            if (!goat.fired) goat.Transform.LocalPosition = goat.initpos + new Vector3(0, bob, 0);
        }
        TurnGears();
        int current = controller.currentSeqID;
        for (int i = 0; i < WatchCount; i++)
        {
            // Being one tile past the goat's tile means that the hold is over, while failing on
            // the tile itself means that it was broken. Watch, goat and tile share the index i
            // here.
            if (current == tiles.Goats[i] + 1 && !goatFloorHidden[i]) HideHoldStrip(i);
            if (controller.currentState == States.Fail && current == tiles.Goats[i] && !dremmlar_goats[i].fired) FireAt(i);
        }
    }

    private float BeatsToSeconds(float beatCount) => beats(beatCount, Bpm);

    /// <summary>
    /// Restarts the shared bar. The scale is reset first because the previous countdown left its X
    /// at 0.
    /// </summary>
    private void EmptyBar(float seconds)
    {
        countdownBar.Enable();
        Transform fill = countdownBar.barFill.Transform;
        fill.LocalScale = Vector3.One;
        fill.ScaleTo(new Vector3(0, 1, 1), seconds, Ease.Linear).OnPausableRealTime()
            .OnComplete(() => countdownBar.backBar.render.Enabled = countdownBar.frontBar.render.Enabled = false);
    }

    private void FadeIn(float seconds)
    {
        level.FadeStuff(dremmlar_bgstuff, 1, seconds);
        foreach (Vorivi_Goat goat in dremmlar_goats) goat.goatHead.FadeMaterial(Color.White, seconds);
    }

    /// <summary>Turns the gears by one tick per beat, slightly too far and back, except while a countdown is running.</summary>
    private void TurnGears()
    {
        if (!hiding) gearBeat += Time.Delta * Bpm / 60 / speed;
        // The fraction of the beat, shifted to run from -1 up to 0, as the curve below needs.
        float wholeBeat = MathF.Floor(gearBeat), u = gearBeat - wholeBeat - 1;
        // The curve adds 0 at the start of a beat and 1 at its end, so beats join without a jump.
        // It peaks at about 1.06 some 62% into the beat: the gear turns to about 21.2 degrees and
        // settles back to 20. A full turn takes 18 beats.
        float angle = (wholeBeat + u * u * (2.3f * u + 1.3f) + 1) * 20 % 360;
        // Neighbouring gears turn in opposite directions, as if they meshed.
        for (int i = 0; i < gear.Count; i++) gear[i].LocalEulerDeg = new Vector3(0, 0, i % 2 == 0 ? angle : -angle);
    }

    private void HideHoldStrip(int i)
    {
        goatFloorHidden[i] = true;
        scrFloor floor = floors[tiles.Goats[i]];
        // Tied to the floor as its target, which is what BlowOff uses to cancel running tweens.
        Tweens.To(() => floor.holdOpacity, value => floor.holdOpacity = value, 0, BeatsToSeconds(1)).WithEase(Ease.Linear).WithTarget(floor);
    }

    /// <summary>
    /// Lets goat i shoot at its tile and breaks the tiles around it. The tile index needs a
    /// neighbour on both sides, because the loop reads one before and one after.
    /// </summary>
    private void FireAt(int i)
    {
        Vorivi_Goat goat = dremmlar_goats[i];
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.VoriviLaser, MixerGroup.SfxParent, 0.5f);
        // Stops the planned turn and the light's movement, which the calls below replace.
        foreach (Tween turn in watchTweens[i]) turn.Kill();
        // Read before Fire and SetWatching, so that the tiles fly along the roll the goat had when
        // the hold was broken.
        float rollRad = goat.Transform.EulerDeg.Z * Rotations.DegToRad;
        goat.Fire(PositionOf(tiles.Goats[i]));
        goat.SetWatching(true, RollDeg, BeatsToSeconds(0.5f));
        goat.goatEyeLight.Transform.ScaleTo(new Vector3(1, 0, 1), BeatsToSeconds(1), Ease.InBack).OnPausableRealTime();
        for (int d = -1; d <= 1; d++)
            if (floors[tiles.Goats[i] + d] is { isLandable: true } floor) BlowOff(floor, rollRad);
    }

    /// <summary>
    /// Throws a tile away from the goat while it fades and spins, over one beat of the starting
    /// tempo adjusted for the song's pitch.
    /// </summary>
    private void BlowOff(scrFloor floor, float rollRad)
    {
        float seconds = (float)conductor.crotchetAtStart / conductor.song.Pitch;
        // Both the floor and its transform can be tween targets; older tweens would otherwise
        // compete with the ones started here.
        Tweens.Kill(floor);
        Tweens.Kill(floor.Transform);
        floor.isLandable = false;
        floor.TweenOpacity(0, seconds, Ease.Linear);
        // Two units along the goat's own downward direction, plus a random spread. A roll of 0
        // gives (0, -2), one of -50 degrees about (-1.53, -1.29). An angle given as 310 instead of
        // -50 has the same sine and cosine.
        var scatter = new Vector3(2 * MathF.Sin(rollRad) + PemmelBGScript.RandSpread(0.5f),
            -2 * MathF.Cos(rollRad) + PemmelBGScript.RandSpread(0.5f), 0);
        floor.Transform.MoveLocallyTo(scatter, seconds, Ease.OutCubic).Relative();
        floor.Transform.TurnBy(PemmelBGScript.RandSpread(90), seconds, Ease.Linear);
    }

    private Vorivi_Bar MakeBar()
    {
        const float halfWidth = 0.75f;
        // The fill holder sits at the left end and the front picture is moved back by the same
        // distance, so scaling the holder shrinks the bar towards the left. At half scale the
        // picture's centre is at -0.75 + 0.375 = -0.375.
        SceneObject holder = WorldParts.Holder(badge, "Bar", new Vector2(0, -1)),
            fill = WorldParts.Holder(holder.Transform, "Fill", new Vector2(-halfWidth, 0));
        Vorivi_Sprite back = MakeSprite("bar", holder.Transform, 186, "Bg"), front = MakeSprite("bar", fill.Transform, 187, "Bg");
        front.Transform.LocalPosition = new Vector3(halfWidth, 0, 0);
        (back.render.Color, front.render.Color) = (Color.Hex("1c2c40"), Color.Hex("ffc857"));
        back.render.Enabled = front.render.Enabled = false;
        return (Vorivi_Bar)holder.Add(new Vorivi_Bar { backBar = back, frontBar = front, barFill = fill });
    }

    private Vorivi_Goat MakeGoat(SceneObject anchor)
    {
        FrameSheet sheet = Content.LoadDrawing("figures/goat")!;
        // The frames are joined in the order away, turn, watch. Automatic animation is switched
        // off below, so code elsewhere that picks a frame by index depends on this order.
        Vorivi_Sprite head = Vorivi_Sprite.AddTo(new SceneObject("Head", anchor.Transform),
            [.. sheet.GetFrames("away"), .. sheet.GetFrames("turn"), .. sheet.GetFrames("watch")]);
        head.animate = false;
        head.render.SortingLayerName = "Bg";
        head.render.SortingOrder = 185;
        head.Transform.LocalScale = new Vector3(1.15f);
        Vorivi_Sprite Part(string frame, int order, Vector3 position, float alpha)
        {
            // The cone at 184 stays in the background layer behind the head at 185, while ray and
            // glow, at 187 and 188, go to the layer above the floor.
            Vorivi_Sprite part = MakeSprite(frame, anchor.Transform, order, order > 186 ? "FloorTop" : "Bg");
            part.Transform.LocalPosition = position;
            (part.render.Enabled, part.render.Color) = (false, Color.White.WithAlpha(alpha));
            return part;
        }
        head.render.Enabled = false;
        return (Vorivi_Goat)anchor.Add(new Vorivi_Goat
        {
            goatHead = head, goatEyeLight = Part("cone", 184, new(0, 0.9f, 0), 0.35f), beamPrepare = Part("glow", 188, new(0, 0.9f, 0), 1),
            beam = Part("ray", 187, new(0, 0.9f, 0), 0.9f), initpos = anchor.Transform.LocalPosition,
        });
    }
}
