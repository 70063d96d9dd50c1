/*
 * Plays the opening from beat -7 to 15: three lamps light one by one, all three change together,
 * and the title sequence follows on beat 1. SetUp prepares the lamps, the two texts and a fixed
 * pool of sparkles, all unseen at first. VoriviIntro starts the title's tweens and files them in
 * introSeqs through PlayIntroTween, so that VoriviIntroUpdate can kill them if the player fails.
 * The same update spawns sparkles, which are taken from the pool in a ring.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The title of the level: lamps on a gantry show the count-in, the gantry rises, and the name appears among sparkles.
/// </summary>
public sealed class TitleShow : FairPiece
{
    private const float Bpm = 170, TitleScale = 3.1f, MaxTitleWidth = 11, TitleMargin = 1.3f, SubtitleScale = 1.15f;
    private const int SparkleCount = 26;

    [Part] private Transform gantry = null!, logo = null!;
    [Part] private SpriteRenderer nope = null!, flash = null!, fast = null!, behind = null!, bulbs = null!;
    [Part("light")] private List<SpriteRenderer> lights = null!;

    /// <summary>
    /// Only tweens started through PlayIntroTween are listed. The flash and the sparkles are not,
    /// so a fail doesn't cut them short.
    /// </summary>
    public readonly List<Tween> introSeqs = [];
    /// <summary>
    /// The song beat after which the next sparkle is due.
    /// </summary>
    public float next_sparkle = 1;
    public int curSparkleSpawn;
    private readonly List<Vorivi_Sprite> vorivi_logo_particles = [];
    private List<Vorivi_Sprite> vorivi_gantry_lights = [];
    private Text title = null!, subtitle = null!;

    public override void SetUp()
    {
        List<Sprite> lampFrames = Content.LoadDrawing("figures/fair")!.GetFrames("lamp");
        vorivi_gantry_lights = [.. lights.Select(light =>
        {
            // Animation is off because the frame is chosen by hand: IntroLight4 moves the lamps to
            // state 1.
            Vorivi_Sprite sprite = Vorivi_Sprite.AddTo(light.Object, lampFrames);
            (sprite.animate, sprite.render.Enabled) = (false, false);
            return sprite;
        })];
        title = AddText(QelString.Get("T3-X.title"), new Vector3(0, 0, 0), TitleScale, Color.Hex("fff3e2"), Color.Hex("a12f58"));
        // In other languages, the title may be much longer than in English, and the window may be narrow, so shrink it to fit.
        (Vector2 left, Vector2 right) = title.TextBounds;
        Transform holder = title.Transform.Parent!;
        // Bounds are in the text's own units, so the holder's scale is applied to get the width to
        // compare.
        float width = (right.X - left.X) * holder.LocalScale.X;
        float viewWidth = 2 * scrCamera.DefaultCameraOrthoSize * Window.Aspect;
        // The cap of 1 means a title is only ever shrunk. If it is 22 wide and the view 20, the
        // limit is min(11, 20 - 2.6) = 11 and the scale is halved; in a view 10 wide the limit
        // would be 7.4.
        holder.LocalScale *= Math.Min(1, Math.Min(MaxTitleWidth, viewWidth - 2 * TitleMargin) / width);
        subtitle = AddText(QelString.Get(slumpo ? "worldT3EX.description" : "vorivi.subtitle"), new Vector3(0.8f, -1.45f, 0), SubtitleScale,
            Color.Hex("ffdf9a"), Color.Hex("20143a"));
        foreach (SpriteRenderer part in (ReadOnlySpan<SpriteRenderer>)[nope, flash, fast, behind]) part.Enabled = false;
        // Two sparkles per beat over the 13 beats from 1 to 14 come to 26.
        for (int i = 0; i < SparkleCount; i++)
        {
            Vorivi_Sprite sparkle = MakeSprite("sparkle", level.scenery.Transform, 17, "Bg");
            sparkle.render.Enabled = false;
            vorivi_logo_particles.Add(sparkle);
        }
    }

    public override void RegisterActions()
    {
        mb(-7, IntroLight1, -1);
        mb(-5, IntroLight2, -1);
        mb(-3, IntroLight3, -1);
        mb(-1, IntroLight4, -1);
        mb(1, HideGantry, 99999);
        mb(1, VoriviIntro, -1);
        mu(1, VoriviIntroUpdate, 14);
        // VoriviIntro fades the bulbs from beat 13 to 15, so the renderer is switched off once
        // they are clear.
        mb(15, () => bulbs.Enabled = false, 99999);
    }

    public void IntroLight1() => Pop(vorivi_gantry_lights[0]);
    public void IntroLight2() => Pop(vorivi_gantry_lights[1]);
    public void IntroLight3() => Pop(vorivi_gantry_lights[2]);

    public void IntroLight4()
    {
        foreach (Vorivi_Sprite light in vorivi_gantry_lights)
        {
            light.SetState(1);
            Pop(light);
        }
        // The rise takes two beats and ends at beat 1, when HideGantry scales the gantry to
        // nothing.
        gantry.MoveLocalYTo(7, beats(2, Bpm));
    }

    public void HideGantry() => gantry.LocalScale = Vector3.Zero;

    public void VoriviIntro()
    {
        // The statistics are reset before the state check, so this happens even when the title
        // isn't shown. pauseMedalStatsCurrent is assigned after the reset.
        fair.Stats.Reset();
        GCS.pauseMedalStatsCurrent = fair.Stats.sectionStats;
        // Outside PlayerControl the four renderers stay disabled and no title tween starts.
        if (controller.currentState != States.PlayerControl) return;
        foreach (SpriteRenderer part in (ReadOnlySpan<SpriteRenderer>)[nope, flash, fast, behind]) part.Enabled = true;
        flash.Color = Color.White.WithAlpha(0.6f);
        flash.FadeTo(0, BeatsToSeconds(4)).OnPausableRealTime();
        fast.Color = level.whiteClear;
        PlayIntroTween(Tweens.Group().Append(fast.FadeTo(0.07f, BeatsToSeconds(2))).Wait(BeatsToSeconds(5))
            .Append(fast.FadeTo(0, BeatsToSeconds(8))));
        // Counted from beat 1, the subtitle fades in from 5 to 6 and out from 13 to 14.
        PlayIntroTween(Tweens.Group().Wait(BeatsToSeconds(4)).Append(subtitle.FadeTo(1, BeatsToSeconds(1))).Wait(BeatsToSeconds(7))
            .Append(subtitle.FadeTo(0, BeatsToSeconds(1))));
        Transform line = subtitle.Transform, band = behind.Transform, name = logo;
        Vector3 size = line.LocalScale;
        PlayIntroTween(Tweens.Group().Wait(BeatsToSeconds(4)).Append(line.ScaleTo(0.9f * size, BeatsToSeconds(9))));
        // The band starts with no height and keeps its width of 30. It snaps open from beat 4.5 to
        // 5, just before the subtitle shows, narrows slowly until 13 and closes by 13.5.
        band.LocalScale = new Vector3(30, 0, 1);
        PlayIntroTween(Tweens.Group().Wait(BeatsToSeconds(3.5f)).Append(band.ScaleTo(new Vector3(30, 1.2f, 1), BeatsToSeconds(0.5f), Ease.OutBack))
            .Append(band.ScaleTo(new Vector3(30, 1.05f, 1), BeatsToSeconds(8), Ease.Linear))
            .Append(band.ScaleTo(new Vector3(30, 0, 1), BeatsToSeconds(0.5f), Ease.InBack)));
        name.LocalScale = new Vector3(1.05f);
        // The slow shrink ends at beat 13, and the faster one runs until 15 alongside the title's
        // fade.
        PlayIntroTween(Tweens.Group().Append(name.ScaleTo(0.9f, BeatsToSeconds(12), Ease.Linear))
            .Append(name.ScaleTo(0.5f, BeatsToSeconds(2), Ease.InQuad)));
        title.Color = title.Color.WithAlpha(1);
        PlayIntroTween(Tweens.Group().Wait(BeatsToSeconds(12)).Append(title.FadeTo(0, BeatsToSeconds(2))));
        // Join runs the bulbs' fade at the same time as the one appended before it.
        PlayIntroTween(Tweens.Group().Wait(BeatsToSeconds(12)).Append(nope.FadeTo(0, BeatsToSeconds(2))).Join(bulbs.FadeTo(0, BeatsToSeconds(2))));
        Transform ticket = nope.Transform;
        PlayIntroTween(Tweens.Group().Append(ticket.MoveLocalXTo(ticket.LocalPosition.X + 0.5f, BeatsToSeconds(14), Ease.Linear)));
    }

    /// <summary>Shows a sparkle every half beat. If the player fails, the title's animation stops.</summary>
    public void VoriviIntroUpdate()
    {
        // One call spawns at most one sparkle. The step is added to the due beat, not to songBeat,
        // so a late update doesn't shift the rhythm: a spawn at 1.07 still leaves the next due at
        // 1.5.
        if (songBeat > next_sparkle)
        {
            SpawnSparkle();
            next_sparkle += 0.5f;
        }
        if (controller.currentState != States.Fail) return;
        foreach (Tween tween in introSeqs) tween.Kill();
        // With the list emptied, later updates in the failed state have nothing left to kill.
        introSeqs.Clear();
    }

    /// <summary>Shows a sparkle that grows, as if it flew towards the viewer.</summary>
    public void SpawnSparkle()
    {
        Vorivi_Sprite sparkle = vorivi_logo_particles[curSparkleSpawn];
        curSparkleSpawn = curSparkleSpawn.IncrementWrap(vorivi_logo_particles.Count);
        Transform sparkleTransform = sparkle.Transform;
        sparkle.Enabled = sparkle.render.Enabled = true;
        sparkleTransform.LocalPosition = logo.LocalPosition + new Vector3(PemmelBGScript.RandF(-5, 5), PemmelBGScript.RandF(-2, 2), 0);
        // The scale is uniform, so the X value read by the next tween stands for all axes. A
        // sparkle that starts at 0.4 ends at 0.64, and one at 0.8 ends at 1.28.
        sparkleTransform.LocalScale = new Vector3(0.4f * PemmelBGScript.RandF(1, 2));
        sparkleTransform.ScaleTo(1.6f * sparkleTransform.LocalScale.X, 1.1f * speed, Ease.Linear).OnPausableRealTime();
        sparkle.materialColor = level.whiteClear;
        // Fading in and out takes 0.1 + 1 = 1.1 times speed, the same as the growth. The sparkle
        // is then switched off until its turn in the ring comes again.
        Tweens.Group().Append(sparkle.FadeMaterial(Color.White, 0.1f * speed)).Append(sparkle.FadeMaterial(level.whiteClear, speed))
            .OnPausableRealTime().OnComplete(() => sparkle.Enabled = sparkle.render.Enabled = false);
    }

    private float BeatsToSeconds(float beatCount) => beats(beatCount, Bpm);

    private void PlayIntroTween(TweenGroup tween) => introSeqs.Add(tween.OnPausableRealTime());

    private void Pop(Vorivi_Sprite light)
    {
        light.render.Enabled = true;
        light.Transform.LocalScale = new Vector3(1.2f);
        light.Transform.ScaleTo(1, 0.2f * speed).OnPausableRealTime();
    }

    private Text AddText(string content, Vector3 position, float scale, Color color, Color outlineColor)
    {
        Text text = HudTemplates.MakeWorldText(logo, "Writing");
        Transform holder = text.Transform.Parent!;
        holder.LocalPosition = position;
        // Multiplying keeps whatever scale the template gave the holder.
        holder.LocalScale *= scale;
        text.Content = content;
        // Text starts fully transparent; VoriviIntro makes the title opaque at once and fades the
        // subtitle in.
        text.Color = color.WithAlpha(0);
        text.OutlineColor = outlineColor;
        QelString.SetLocalizedFont(text);
        return text;
    }
}
