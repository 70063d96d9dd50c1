namespace Tessaroon;

/// <summary>The Overseer: stern at first, then a shadow that fills the sky, struck by tiles, glaring, and at last very tired.</summary>
public sealed class BossFigure : StoryPiece
{
    private static readonly Color shadow = Color.Hex("6a3f68");

    [Part] private SceneObject boss = null!, glare = null!, bossHand1 = null!, bossHand2 = null!;

    private Vorivi_Sprite figure = null!;
    private SpriteRenderer flash = null!;
    private Vector3 place;

    private float L => ((BossLevelScript)level).longVer;
    private bool isLong => ((BossLevelScript)level).isLongVersion;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/overseer")!;
        figure = Vorivi_Sprite.AddTo(boss, [.. drawing.Row("state"), drawing.Find("hit")!]);
        figure.animate = false;
        figure.render.SetAlpha(0);
        flash = glare.Get<SpriteRenderer>()!;
        flash.SetAlpha(0);
        place = boss.Transform.LocalPosition;
        HandsOff();
    }

    public override void WriteBeats()
    {
        mb(1, () => Show(2, new Vector3(-1.2f, 0.4f, 0), Color.White, 4), 30);
        mb(28, () => FadeOutBoss(4), -1);
        mb(39, FadeInBossBG, 91);
        mb(67, BossSGlare, -1);
        mb(91, () => FadeOutBoss(3), -1);
        mb(267, FadeInBoss, 323);
        mb(297, BossSGlare, -1);
        mb(323.5f, () => FadeOutBoss(3.5f), -1);
        if (!isLong) return;
        mb(534, FadeInBossBG, 558);
        mb(536, BossSGlare, -1);
        mb(558, () => FadeOutBoss(beats(4, 200) / beats(1)), -1);
        mb(L + 651, HandsOn, -1);
        for (int i = 0; i < 6; i++)
        {
            int step = i;
            mb(L + 651 + i, () => SetHandsPos(step), -1);
        }
        mb(L + 657, HandsOff, -1);
    }

    public override void Update()
    {
        if (figure.render.Color.A <= 0) return;
        float time = (float)Time.Now;
        boss.Transform.LocalPosition = place + new Vector3(0, 0.2f * MathF.Sin(0.9f * time), 0);
    }

    public void FadeInBossBG() => Show(5, new Vector3(2.8f, -4.4f, 0), shadow, 2);
    public void FadeInBoss() => Show(3.2f, new Vector3(5, -2.2f, 0), Color.White, 2);
    public void FadeOutBoss(float inBeats) => figure.render.FadeTo(0, beats(inBeats)).WithEase(Ease.Linear);

    public void BossSGlare()
    {
        glare.Transform.LocalPosition = boss.Transform.LocalPosition;
        glare.Transform.LocalScale = boss.Transform.LocalScale;
        Tweens.Kill(flash);
        Tweens.Group().Append(flash.FadeTo(lowVfx ? 0.4f : 1, 0.05f)).Append(flash.FadeTo(0, 2).WithEase(Ease.OutQuad)).OnUnpausedTime()
            .WithTarget(flash);
    }

    /// <summary>Struck: his eye opens wide, and he shakes.</summary>
    public void HitBoss()
    {
        if (figure.render.Color.A < 0.5f) return;
        figure.SetState(figure.frames.Count - 1);
        figure.render.Color = new Color(1, 0.6f, 0.6f);
        figure.render.ColorTo(Color.White, 0.4f, Ease.Linear);
        Tweens.Call(0.5f, () => figure.SetState(2)).WithTarget(figure);
        if (!lowVfx) boss.Transform.TurnBy(6, 0.1f, Ease.OutQuad).OnComplete(() => boss.Transform.TurnBy(-6, 0.2f, Ease.OutBounce));
    }

    public void HandsOn() => SetHands(true);
    public void HandsOff() => SetHands(false);

    /// <summary>Step by step they reach in from the left.</summary>
    private void SetHandsPos(int step)
    {
        bossHand1.Transform.LocalPosition = new Vector3(-7 + 0.68f * step, 3 - 0.25f * step, 0);
        bossHand2.Transform.LocalPosition = new Vector3(-7 + 0.68f * step, -2.6f + 0.18f * step, 0);
    }

    private void SetHands(bool isShown)
    {
        bossHand1.SetActive(isShown);
        bossHand2.SetActive(isShown);
    }

    private void Show(float size, Vector3 at, Color color, float inBeats)
    {
        place = boss.Transform.LocalPosition = at;
        boss.Transform.LocalScale = new Vector3(size, size, 1);
        figure.SetState(color == shadow ? 0 : 2);
        Tweens.Kill(figure.render);
        figure.render.Color = color.WithAlpha(0);
        figure.render.FadeTo(level.IsStaged ? 1 : 0, beats(inBeats));
    }
}
