namespace Tessaroon;

/// <summary>
/// The Overseer behind the path: he pulls the cord of his curtains, and later fills the sky as a shadow. In the version with the
/// story, tiles also hit him, he is ashamed at the climax, and near the end his large hands reach into the picture.
/// </summary>
public sealed class BossFigure : StoryPiece
{
    private const float BobHeight = 0.2f, HandSwayDistance = 0.25f;
    /// <summary>Positions of the large hands are those of their knuckles; the wrist is this far behind.</summary>
    private const float WristToKnuckleDistance = 1.3f;
    /// <summary>
    /// Position and angle of the upper and then of the lower hand, on each of the last six beats before the end.
    /// </summary>
    private static readonly List<float>[] handPosesByBeat =
    [
        [-6.94f, 3.02f, 0, -6.97f, -2.64f, -10], [-6.24f, 2.59f, 0, -6.32f, -2.36f, -10], [-5.54f, 2.29f, 0, -5.54f, -2.13f, -10],
        [-5.03f, 2.06f, -3, -4.89f, -2.01f, -6], [-4.37f, 2.09f, -6, -4.23f, -1.99f, -3], [-3.61f, 1.81f, -10, -3.61f, -1.76f, 0],
    ];
    /// <summary>Periods in which the Overseer threatens the planets, in beats. He doesn't blink then.</summary>
    private static readonly (float From, float To)[] threats = [(14, 31), (65, 68), (267, 300), (308, 311), (530, 540)];

    [Part] private SceneObject boss = null!;
    [Part] private Transform cord = null!;
    [Part] private List<SpriteRenderer> curtain = null!;
    [Part("hand")] private List<Transform> bossEndHandContainers = null!;
    [Part] private SpriteRenderer hand1 = null!, hand2 = null!;

    public OverseerIdle bossIdle = null!;
    private Vector3 restPosition, cordPosition;

    /// <summary>Where tiles hit the Overseer, in world coordinates.</summary>
    public Vector3 TileImpactPosition => boss.Transform.ToWorld(new Vector3(-0.2f, 0.1f, 0)) with { Z = 0 };

    private float L => ((BossLevelScript)level).longVer;
    private bool isLongVersion => ((BossLevelScript)level).isLongVersion;

    public override void SetUp()
    {
        bossIdle = OverseerIdle.Make(boss);
        cordPosition = cord.LocalPosition;
        foreach (SpriteRenderer part in curtain) part.SetAlpha(0);
        FadeOutBossQ();
        HandsOff();
    }

    public override void RegisterActions()
    {
        mb(-99, FadeOutBossQ, 999);
        mb(1, BossInPoi, 32);
        foreach (float beat in (ReadOnlySpan<float>)[16, 20, 22, 24, 25, 26, 27]) mb(beat, PullCord, -1);
        mba(28, FadeOutBoss, [4], 32);
        mba(39, FadeInBossBG, [2], 94);
        mb(67, BossSGlare, -1);
        mba(91, FadeOutBoss, [3], 94);
        mb(266.9f, BossInSquare, 327);
        mba(267, FadeInBoss, [2], 327);
        mb(297, BossSGlare, -1);
        mb(300, () => bossIdle.ChangePose(OverseerPose.Awake with { Lid = "tired" }, beats(1)), 327);
        mba(323.5f, FadeOutBoss, [3.5f], 327);
        if (!isLongVersion) return;
        mb(-1000, HandsOff, 999);
        mb(536, BossGlare, -1);
        mb(540, StepAside, -1);
        mb(550, () => bossIdle.ChangePose(OverseerPose.Ashamed with { Lid = "heavy" }), 558);
        mb(558, FadeVillain, 9999);
        mb(L + 651, HandsOn, L + 657);
        for (int i = 0; i < handPosesByBeat.Length; i++) mba(L + 651 + i, SetHandsPos, handPosesByBeat[i], L + 657);
        mb(L + 657, HandsOff, -1);
    }

    public override void Update()
    {
        float time = (float)Time.Now;
        for (int i = 0; i < 2; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 2 + time * 0.3f * MathF.PI);
            Transform hand = (i == 0 ? hand1 : hand2).Transform;
            hand.LocalPosition = new Vector3(0.15f * sin - WristToKnuckleDistance, 0.1f * cos, 0);
        }
        bossIdle.isFrozen = HasRunFailed;
        if (HasRunFailed || bossIdle.Opacity <= 0) return;
        // Look at the planet that lands next.
        bossIdle.gazeTarget = controller.chosenPlanet.next.Transform.Position;
        bossIdle.isThreatening = Array.Exists(threats, threat => songBeat >= threat.From && songBeat < threat.To);
        if (songBeat > 534) AnimateBoss();
    }

    /// <summary>The Overseer appears, small, at his curtain.</summary>
    public void BossInPoi()
    {
        PlaceBoss(2.05f, new Vector3(-6.3f, -0.1f, 0), OverseerPose.AtCurtain);
        bossIdle.FadeIn(beats(4));
        foreach (SpriteRenderer part in curtain) part.FadeTo(1, beats(4), Ease.Linear);
    }

    public void BossInSquare()
    {
        PlaceBoss(3.3f, new Vector3(6.05f, 0.5f, 0), OverseerPose.Stern);
        bossIdle.beatsPerKeyTurn = 8;
    }

    public void FadeInBoss(List<float> args) => bossIdle.FadeIn(beats(args[0]));

    public void FadeOutBoss(List<float> args)
    {
        bossIdle.FadeOut(beats(args[0]));
        foreach (SpriteRenderer part in curtain) part.FadeTo(0, beats(args[0]), Ease.Linear);
    }

    public void FadeOutBossQ() => bossIdle.FadeOut(0);
    public void FadeVillain() => bossIdle.FadeOut(beats(4, 200));

    /// <summary>The Overseer appears as a shadow that fills the sky.</summary>
    public void FadeInBossBG(List<float> args)
    {
        PlaceBoss(4.7f, new Vector3(3.75f, -0.1f, 0), OverseerPose.Shadow);
        bossIdle.FadeIn(beats(args[0]));
    }

    /// <summary>The Overseer appears at the climax, with his eye above the point where the four beams cross.</summary>
    public void Return(float seconds)
    {
        PlaceBoss(3.5f, new Vector3(0.05f, 1.2f, 0), OverseerPose.Judging);
        if (songBeat > 540) StepAside();
        bossIdle.FadeIn(seconds);
    }

    /// <summary>While the beams go out, the Overseer moves aside and covers his face in shame.</summary>
    public void StepAside()
    {
        float seconds = beats(3);
        bossIdle.ChangePose(OverseerPose.Ashamed, seconds);
        Tweens.To(() => restPosition, value => restPosition = boss.Transform.LocalPosition = value, new Vector3(4.3f, -0.2f, 0), seconds)
            .WithEase(Ease.InOutSine).WithTarget(boss);
        boss.Transform.ScaleTo(4.6f, seconds, Ease.InOutSine);
    }

    public void BossSGlare() => Glare(0, 0.05f, 2);
    public void BossGlare() => Glare(0.8f, 0.06f, 4);

    /// <summary>The Overseer bobs up and down, and his hands move in opposite directions.</summary>
    public void AnimateBoss()
    {
        float time = (float)Time.Now;
        boss.Transform.LocalPosition = restPosition + new Vector3(0, BobHeight * MathF.Sin(0.9f * time), 0);
        bossIdle.handHeights = (HandSwayDistance * MathF.Sin(time), -HandSwayDistance * MathF.Sin(time));
    }

    public void HitBoss()
    {
        if (bossIdle.Opacity < 0.5f) return;
        bossIdle.Hit();
        if (!lowVfx) bossIdle.Shake();
    }

    public void HandsOn() => ShowHands(true);
    public void HandsOff() => ShowHands(false);

    /// <summary>Moves the large hands in from the left, one step on each beat. They never cover the planets.</summary>
    public void SetHandsPos(List<float> args)
    {
        for (int i = 0; i < 2; i++)
        {
            bossEndHandContainers[i].LocalPosition = new Vector3(args[3 * i] - LookAhead.OffsetX, args[3 * i + 1], 0);
            bossEndHandContainers[i].LocalEulerDeg = new Vector3(0, 0, args[3 * i + 2]);
        }
    }

    private void Glare(float waitSeconds, float riseSeconds, float fallSeconds)
    {
        if (!lowVfx) bossIdle.Glare(waitSeconds, riseSeconds, fallSeconds);
    }

    private void ShowHands(bool isShown) => hand1.Enabled = hand2.Enabled = isShown;

    /// <summary>The Overseer pulls the cord. With each pull, another shut eye unfolds in the sky.</summary>
    private void PullCord()
    {
        const float depth = 0.4f;
        OverseerHand hand = OverseerPose.AtCurtain.RightHand!;
        bossIdle.ChangePose(OverseerPose.AtCurtain with { RightHand = hand with { Y = hand.Y - depth / boss.Transform.LocalScale.Y } });
        bossIdle.ChangePose(OverseerPose.AtCurtain, beats(0.9f), Ease.OutSine);
        cord.LocalPosition = cordPosition - new Vector3(0, depth, 0);
        cord.MoveLocallyTo(cordPosition, beats(0.9f), Ease.OutSine);
    }

    private void PlaceBoss(float scale, Vector3 position, OverseerPose pose)
    {
        Tweens.Kill(boss);
        Tweens.Kill(boss.Transform);
        restPosition = boss.Transform.LocalPosition = position;
        boss.Transform.LocalScale = new Vector3(scale, scale, 1);
        bossIdle.ChangePose(pose);
    }
}
