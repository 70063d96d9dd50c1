namespace Tessaroon;

/// <summary>The Overseer: stern at first, then a shadow that fills the sky, struck by tiles, glaring, and at last very tired.</summary>
public sealed class BossFigure : StoryPiece
{
    private const int Stern = 2, Struck = 3, Shadow = 4;
    private const float BobHeight = 0.2f, PupilReach = 0.1f;
    private static readonly Vector3 eye = new(0, 1.34f, 0);
    private static readonly Color hitColor = new(1, 0.6f, 0.6f);
    /// <summary>From the sixth last beat on: place and turn of the upper hand, and of the lower one.</summary>
    private static readonly List<float>[] reaching =
    [
        [-6.94f, 3.02f, 0, -6.97f, -2.64f, -10], [-6.24f, 2.59f, 0, -6.32f, -2.36f, -10], [-5.54f, 2.29f, 0, -5.54f, -2.13f, -10],
        [-5.03f, 2.06f, -3, -4.89f, -2.01f, -6], [-4.37f, 2.09f, -6, -4.23f, -1.99f, -3], [-3.61f, 1.81f, -10, -3.61f, -1.76f, 0],
    ];

    [Part] private SceneObject boss = null!;
    [Part] private SpriteRenderer glare = null!, pupil = null!;
    [Part("hand")] private List<Transform> bossEndHandContainers = null!;
    [Part] private SpriteRenderer hand1 = null!, hand2 = null!;

    private Vorivi_Sprite figure = null!;
    private Vector3 place;

    /// <summary>Where tiles strike him, in the world.</summary>
    public Vector3 Heart => boss.Transform.ToWorld(new Vector3(0, 1, 0)) with { Z = 0 };

    private float L => ((BossLevelScript)level).longVer;
    private bool isLong => ((BossLevelScript)level).isLongVersion;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/overseer")!;
        figure = Vorivi_Sprite.AddTo(boss, [.. drawing.Row("state"), drawing.Find("hit")!, drawing.Find("shadow")!]);
        figure.animate = false;
        glare.SetAlpha(0);
        FadeOutBossQ();
        HandsOff();
    }

    public override void WriteBeats()
    {
        mb(-99, FadeOutBossQ, 999);
        mb(1, BossInPoi, 30);
        mba(28, FadeOutBoss, [4], -1);
        mba(39, FadeInBossBG, [2], -1);
        mb(67, BossSGlare, -1);
        mba(91, FadeOutBoss, [3], -1);
        mb(266.9f, BossInSquare, -1);
        mba(267, FadeInBoss, [2], -1);
        mb(297, BossSGlare, -1);
        mba(323.5f, FadeOutBoss, [3.5f], -1);
        if (!isLong) return;
        mb(-1000, HandsOff, 999);
        mb(536, BossGlare, -1);
        mbq(558, FadeVillain, FadeOutBossQ, 9999);
        mb(L + 651, HandsOn, -1);
        for (int i = 0; i < reaching.Length; i++) mba(L + 651 + i, SetHandsPos, reaching[i], -1);
        mb(L + 657, HandsOff, -1);
    }

    public override void Update()
    {
        float time = (float)Time.Now;
        for (int i = 0; i < 2; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 2 + time * 0.3f * MathF.PI);
            Transform hand = (i == 0 ? hand1 : hand2).Transform;
            hand.LocalPosition = new Vector3(0.15f * sin, 0.1f * cos, 0);
        }
        if (figure.render.Color.A <= 0) return;
        boss.Transform.LocalPosition = place + new Vector3(0, BobHeight * MathF.Sin(0.9f * time), 0);
        if (figure.curFrame == Shadow) LookAtPlanets();
    }

    /// <summary>Small, at his curtain.</summary>
    public void BossInPoi()
    {
        Stand(2, new Vector3(-3.1f, 0.3f, 0), Stern);
        figure.render.FadeTo(1, beats(4), Ease.Linear);
    }

    public void BossInSquare() => Stand(3.2f, new Vector3(5, -2.2f, 0), Stern);
    public void FadeInBoss(List<float> args) => figure.render.FadeTo(1, beats(args[0]), Ease.Linear);
    public void FadeOutBoss(List<float> args) => Fade(0, beats(args[0]));
    public void FadeOutBossQ() => Fade(0, 0);
    public void FadeVillain() => Fade(0, beats(4, 200));
    public void FadeInBossBG(List<float> args) => Return(beats(args[0]));

    /// <summary>As a shadow that fills the sky.</summary>
    public void Return(float seconds)
    {
        Stand(5, new Vector3(2.8f, -4.4f, 0), Shadow);
        Fade(1, seconds);
    }

    public void BossSGlare() => Glare(0, 0.05f, 2);
    public void BossGlare() => Glare(0.8f, 0.06f, 4);

    /// <summary>His eye opens wide, and he shakes.</summary>
    public void HitBoss()
    {
        if (figure.render.Color.A < 0.5f) return;
        figure.SetState(Struck);
        figure.render.Color = hitColor;
        figure.render.ColorTo(Color.White, 0.4f, Ease.Linear);
        Tweens.Call(0.8f, () => figure.SetState(Stern)).WithTarget(figure);
        if (!lowVfx) Tweens.Shake(() => place, value => place = value, 0.3f, new Vector3(0.5f, 0.5f, 0), shakes: 15).WithTarget(boss);
    }

    public void HandsOn() => SetHands(true);
    public void HandsOff() => SetHands(false);

    /// <summary>Step by step they reach in from the left, and never cover the planets.</summary>
    public void SetHandsPos(List<float> args)
    {
        for (int i = 0; i < 2; i++)
        {
            bossEndHandContainers[i].LocalPosition = new Vector3(args[3 * i] - LookAhead.Ahead, args[3 * i + 1], 0);
            bossEndHandContainers[i].LocalEulerDeg = new Vector3(0, 0, args[3 * i + 2]);
        }
    }

    private void SetHands(bool isShown) => hand1.Enabled = hand2.Enabled = isShown;

    private void Stand(float size, Vector3 at, int pose)
    {
        place = boss.Transform.LocalPosition = at;
        boss.Transform.LocalScale = new Vector3(size, size, 1);
        figure.SetState(pose);
        Tweens.Kill(figure.render);
        figure.render.Color = Color.White.WithAlpha(0);
    }

    private void Fade(float opacity, float seconds)
    {
        Tweens.Kill(figure.render);
        Tweens.Kill(pupil);
        float pupilOpacity = figure.curFrame == Shadow ? opacity : 0;
        if (seconds > 0)
        {
            figure.render.FadeTo(opacity, seconds, Ease.Linear);
            pupil.FadeTo(pupilOpacity, seconds, Ease.Linear);
            return;
        }
        figure.render.SetAlpha(opacity);
        pupil.SetAlpha(pupilOpacity);
    }

    private void LookAtPlanets()
    {
        Vector3 way = boss.Transform.ToLocal(controller.chosenPlanet.Transform.Position) - eye;
        way.Z = 0;
        if (way != Vector3.Zero) pupil.Transform.LocalPosition = eye + PupilReach * Vector3.Normalize(way);
    }

    /// <summary>Shines on while the game is slowed.</summary>
    private void Glare(float waitSeconds, float riseSeconds, float fallSeconds)
    {
        float size = boss.Transform.LocalScale.X;
        glare.Transform.LocalPosition = place;
        glare.Transform.LocalScale = new Vector3(size, size, 1);
        Tweens.Kill(glare);
        Tweens.Group().Wait(waitSeconds).Append(glare.FadeTo(lowVfx ? 0.4f : 1, lowVfx ? 1 : riseSeconds, Ease.InQuad))
            .Append(glare.FadeTo(0, fallSeconds, Ease.OutQuad)).OnUnpausedTime().WithTarget(glare);
    }
}
