using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The title of the level: lamps on a gantry show the count-in, the gantry rises, and the name appears among sparkles.
/// </summary>
public sealed class TitleShow : FairPiece
{
    private const float Bpm = 170, TitleSize = 3.1f, TitleRoom = 11, SubtitleSize = 1.15f;
    private const int Sparkles = 26;

    [Part] private Transform gantry = null!, logo = null!;
    [Part] private SpriteRenderer nope = null!, flash = null!, fast = null!, behind = null!, bulbs = null!;
    [Part("light")] private List<SpriteRenderer> lights = null!;

    public readonly List<Tween> introSeqs = [];
    public float next_sparkle = 1;
    public int curSparkleSpawn;
    private readonly List<Vorivi_Sprite> vorivi_logo_particles = [];
    private List<Vorivi_Sprite> vorivi_gantry_lights = [];
    private Text title = null!, subtitle = null!;

    public override void SetUp()
    {
        List<Sprite> lamp = Content.LoadDrawing("figures/fair")!.Row("lamp");
        vorivi_gantry_lights = [.. lights.Select(light =>
        {
            Vorivi_Sprite sprite = Vorivi_Sprite.AddTo(light.Object, lamp);
            (sprite.animate, sprite.render.Enabled) = (false, false);
            return sprite;
        })];
        title = Write(QelString.Get("T3-X.title"), new Vector3(0, 0, 0), TitleSize, Color.Hex("fff3e2"), Color.Hex("a12f58"));
        // In other languages, the title may be much longer than in English, so shrink it to fit.
        (Vector2 left, Vector2 right) = title.LetterBounds;
        Transform holder = title.Transform.Parent!;
        float width = (right.X - left.X) * holder.LocalScale.X;
        holder.LocalScale *= Math.Min(1, TitleRoom / width);
        subtitle = Write(QelString.Get(slumpo ? "worldT3EX.description" : "vorivi.subtitle"), new Vector3(0.8f, -1.45f, 0), SubtitleSize,
            Color.Hex("ffdf9a"), Color.Hex("20143a"));
        foreach (SpriteRenderer part in (ReadOnlySpan<SpriteRenderer>)[nope, flash, fast, behind]) part.Enabled = false;
        for (int i = 0; i < Sparkles; i++)
        {
            Vorivi_Sprite sparkle = Make("sparkle", level.scenery.Transform, 17, "Bg");
            sparkle.render.Enabled = false;
            vorivi_logo_particles.Add(sparkle);
        }
    }

    public override void WriteBeats()
    {
        mb(-7, IntroLight1, -1);
        mb(-5, IntroLight2, -1);
        mb(-3, IntroLight3, -1);
        mb(-1, IntroLight4, -1);
        mb(1, HideGantry, 99999);
        mb(1, VoriviIntro, -1);
        mu(1, VoriviIntroUpdate, 14);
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
        gantry.MoveLocalYTo(7, beats(2, Bpm));
    }

    public void HideGantry() => gantry.LocalScale = Vector3.Zero;

    public void VoriviIntro()
    {
        fair.Stats.Reset();
        GCS.pauseMedalStatsCurrent = fair.Stats.sectionStats;
        if (controller.currentState != States.PlayerControl) return;
        foreach (SpriteRenderer part in (ReadOnlySpan<SpriteRenderer>)[nope, flash, fast, behind]) part.Enabled = true;
        flash.Color = Color.White.WithAlpha(0.6f);
        flash.FadeTo(0, InBeats(4)).OnUnpausedTime();
        fast.Color = level.whiteClear;
        Play(Tweens.Group().Append(fast.FadeTo(0.07f, InBeats(2))).Wait(InBeats(5)).Append(fast.FadeTo(0, InBeats(8))));
        Play(Tweens.Group().Wait(InBeats(4)).Append(subtitle.FadeTo(1, InBeats(1))).Wait(InBeats(7)).Append(subtitle.FadeTo(0, InBeats(1))));
        Transform line = subtitle.Transform, band = behind.Transform, name = logo;
        Vector3 size = line.LocalScale;
        Play(Tweens.Group().Wait(InBeats(4)).Append(line.ScaleTo(0.9f * size, InBeats(9))));
        band.LocalScale = new Vector3(30, 0, 1);
        Play(Tweens.Group().Wait(InBeats(3.5f)).Append(band.ScaleTo(new Vector3(30, 1.2f, 1), InBeats(0.5f), Ease.OutBack))
            .Append(band.ScaleTo(new Vector3(30, 1.05f, 1), InBeats(8), Ease.Linear))
            .Append(band.ScaleTo(new Vector3(30, 0, 1), InBeats(0.5f), Ease.InBack)));
        name.LocalScale = new Vector3(1.05f);
        Play(Tweens.Group().Append(name.ScaleTo(0.9f, InBeats(12), Ease.Linear)).Append(name.ScaleTo(0.5f, InBeats(2), Ease.InQuad)));
        title.Color = title.Color.WithAlpha(1);
        Play(Tweens.Group().Wait(InBeats(12)).Append(title.FadeTo(0, InBeats(2))));
        Play(Tweens.Group().Wait(InBeats(12)).Append(nope.FadeTo(0, InBeats(2))).Join(bulbs.FadeTo(0, InBeats(2))));
        Transform ticket = nope.Transform;
        Play(Tweens.Group().Append(ticket.MoveLocalXTo(ticket.LocalPosition.X + 0.5f, InBeats(14), Ease.Linear)));
    }

    /// <summary>Shows a sparkle every half beat. If the player fails, the title's animation stops.</summary>
    public void VoriviIntroUpdate()
    {
        if (songBeat > next_sparkle)
        {
            SpawnSparkle();
            next_sparkle += 0.5f;
        }
        if (controller.currentState != States.Fail) return;
        foreach (Tween tween in introSeqs) tween.Kill();
        introSeqs.Clear();
    }

    /// <summary>Shows a sparkle that grows, as if it flew towards the viewer.</summary>
    public void SpawnSparkle()
    {
        Vorivi_Sprite n = vorivi_logo_particles[curSparkleSpawn];
        curSparkleSpawn = curSparkleSpawn.IncrementWrap(vorivi_logo_particles.Count);
        Transform place = n.Transform;
        n.Enabled = n.render.Enabled = true;
        place.LocalPosition = logo.LocalPosition + new Vector3(PemmelBGScript.RandF(-5, 5), PemmelBGScript.RandF(-2, 2), 0);
        place.LocalScale = new Vector3(0.4f * PemmelBGScript.RandF(1, 2));
        place.ScaleTo(1.6f * place.LocalScale.X, 1.1f * speed, Ease.Linear).OnUnpausedTime();
        n.materialColor = level.whiteClear;
        Tweens.Group().Append(n.FadeMaterial(Color.White, 0.1f * speed)).Append(n.FadeMaterial(level.whiteClear, speed))
            .OnUnpausedTime().OnComplete(() => n.Enabled = n.render.Enabled = false);
    }

    private float InBeats(float count) => beats(count, Bpm);

    private void Play(TweenGroup tween) => introSeqs.Add(tween.OnUnpausedTime());

    private void Pop(Vorivi_Sprite light)
    {
        light.render.Enabled = true;
        light.Transform.LocalScale = new Vector3(1.2f);
        light.Transform.ScaleTo(1, 0.2f * speed).OnUnpausedTime();
    }

    private Text Write(string words, Vector3 place, float size, Color color, Color edge)
    {
        Text text = HudTemplates.WorldText(logo, "Writing");
        Transform holder = text.Transform.Parent!;
        holder.LocalPosition = place;
        holder.LocalScale *= size;
        (text.Content, text.Color, text.OutlineColor) = (words, color.WithAlpha(0), edge);
        QelString.SetLocalizedFont(text);
        return text;
    }
}
