namespace Tessaroon;

/// <summary>
/// The jack-in-the-box comes from above, opens, throws toys, leaves, returns with another head, takes some toys back, and shuts.
/// With reduced effects or low quality it stays until the end and throws nothing. Its pose depends only on the beat, so a start
/// in the middle shows the right one.
/// </summary>
public sealed class JackInTheBox(ThrownToys toys) : StoryPiece
{
    private const float ArriveBeat = -3, OpenBeat = 8, LeaveBeat = 60, ReturnBeat = 107;
    /// <summary>
    /// When the head sinks into the box, the lid is shut, and somebody peeks out, in beats after the start of the song's last
    /// line.
    /// </summary>
    private const float HeadSinkDelayBeats = 12, LidShutDelayBeats = 16, PeekDelayBeats = 18;
    private static readonly float TidyingBeat = (float)ToyBoxScore.TidyingBeat;
    private const float OffscreenDistance = 10, OpenDeg = -102, PeekDeg = -8.7f, InsideShowsDeg = -50, HopDeg = -8, LeanDeg = -24, ThrowDeg = 14;
    /// <summary>
    /// In units: height of the head in the box and of the box's opening, the spring's reach above it, and the length of its
    /// picture. FoldedScale is the scale of the head in the box.
    /// </summary>
    private const float FoldedHeadY = 0.1f, FoldedScale = 0.8f, OpeningY = 2.3f, SpringReach = 1.2f, SpringLength = 1.5f;
    private const float DuckDistance = 0.4f, JumpDistance = 0.7f;

    [Part] private SceneObject boss = null!, sweet = null!, bearBlue = null!, bearPink = null!, costume = null!, tv = null!, hammer = null!, peek = null!;
    [Part] private SpriteRenderer head = null!, lid = null!;
    [Part] private Transform spring = null!, mouth = null!, candyPlace = null!;

    public scrJolvController bossController = null!;
    private readonly Sprite lidOutside = Frame("lid"), lidInside = Frame("lid-inside");
    private Vector3 startPosition;

    public override void SetUp()
    {
        startPosition = boss.Transform.LocalPosition;
        bossController = (scrJolvController)boss.Add(new scrJolvController
        {
            prefab_candy = sweet, prefab_bearBlue = bearBlue, prefab_bearPink = bearPink, prefab_costume = costume, prefab_tv = tv, prefab_hammer = hammer,
            bossSpriteRenderer = head, candySpawner = mouth, finalBossPosition = candyPlace,
            idleSprite = Frame("head-idle"), shootingSprite = Frame("head-shooting"),
            lolipopSprite = Frame("lollipop"), lolipopSprite_final = Frame("lollipop-final"),
        });
        SetHeight(OffscreenDistance);
    }

    public override void RegisterActions()
    {
        mbq(ArriveBeat, bossController.BossAppear, () => SetHeight(0), IsMotionReduced ? 9999 : LeaveBeat);
        if (IsMotionReduced) return;
        mbq(LeaveBeat, bossController.BossDisappear, () => SetHeight(OffscreenDistance), ReturnBeat);
        mbq(ReturnBeat, ComeBack, () =>
        {
            ComeBack();
            Tweens.Kill(boss.Transform);
            SetHeight(0);
        }, 9999);
        mb(TidyingBeat, bossController.ChangeToFinal, 9999);
    }

    public override void Update()
    {
        float beat = (float)songBeat, headProgress = EaseOutBack(beat - OpenBeat)
            * (1 - Motion.SmoothStep(beat, TidyingBeat + HeadSinkDelayBeats, TidyingBeat + HeadSinkDelayBeats + 2));
        (float stretch, float tiltDeg) = ThrowAt(beat);
        float leanDeg = LeanDeg * (Motion.SmoothStep(beat, TidyingBeat - 1, TidyingBeat)
            - Motion.SmoothStep(beat, TidyingBeat + HeadSinkDelayBeats - 1, TidyingBeat + HeadSinkDelayBeats)) + tiltDeg;
        Vector3 headOffset = Vector3.Transform(new Vector3(0, SpringReach + stretch, 0), Rotations.AboutZDeg(leanDeg));
        Transform face = head.Transform;
        face.LocalPosition = Vector3.Lerp(new Vector3(0, FoldedHeadY, 0), new Vector3(0, OpeningY, 0) + headOffset, headProgress);
        face.LocalEulerDeg = spring.LocalEulerDeg = new Vector3(0, 0, leanDeg);
        face.LocalScale = new Vector3(FoldedScale + (1 - FoldedScale) * Math.Min(headProgress, 1));
        spring.LocalScale = new Vector3(1, Math.Max(0, headProgress * (SpringReach + stretch) / SpringLength), 1);
        float lidDeg = LidDeg(beat);
        lid.Transform.LocalEulerDeg = new Vector3(0, 0, lidDeg);
        peek.SetActive(beat > TidyingBeat + PeekDelayBeats && lidDeg < PeekDeg / 2);
        lid.Sprite = lidDeg < InsideShowsDeg ? lidInside : lidOutside;
    }

    /// <summary>The box comes back with another head, which throws like the first one.</summary>
    private void ComeBack()
    {
        bossController.ChangeToCandy();
        (bossController.idleSprite, bossController.shootingSprite) = (bossController.lolipopSprite, Frame("lollipop-shooting"));
        head.Sprite = bossController.idleSprite;
        bossController.BossAppear();
    }

    private void SetHeight(float offsetY) => boss.Transform.LocalPosition = startPosition + new Vector3(0, offsetY, 0);

    /// <summary>The head ducks for half a beat before a throw, jumps with it, and has settled half a beat later.</summary>
    private (float Stretch, float TiltDeg) ThrowAt(float beat)
    {
        foreach (float throwBeat in toys.headThrowBeats)
        {
            float beatsSinceThrow = beat - throwBeat;
            if (beatsSinceThrow is < -0.5f or >= 0.5f) continue;
            if (beatsSinceThrow < 0) return (-DuckDistance * (1 + 2 * beatsSinceThrow), 0);
            float remaining = (1 - 2 * beatsSinceThrow) * (1 - 2 * beatsSinceThrow);
            return (JumpDistance * remaining, ThrowDeg * remaining);
        }
        return default;
    }

    /// <summary>The lid rattles at first, flies open, and falls shut at the end. Then somebody lifts it to peek out.</summary>
    private static float LidDeg(float beat)
    {
        if (beat < 0) return 0;
        if (beat < OpenBeat)
        {
            float remaining = Math.Max(0, 1 - 2 * (beat % 2));
            return HopDeg * remaining * remaining * (1 + beat / 4);
        }
        if (beat > TidyingBeat + PeekDelayBeats)
            return PeekDeg * Motion.SmoothStep(beat, TidyingBeat + PeekDelayBeats, TidyingBeat + PeekDelayBeats + 0.5);
        float falls = Math.Clamp(beat - (TidyingBeat + LidShutDelayBeats - 1), 0, 1);
        return OpenDeg * EaseOutBack(2 * (beat - OpenBeat)) * (1 - falls * falls * falls);
    }

    /// <summary>Rises from 0 to 1 within a beat, and goes a little too far on the way.</summary>
    private static float EaseOutBack(float beats)
    {
        float remaining = 1 - Math.Clamp(beats, 0, 1);
        return 1 - remaining * remaining * (2.7f * remaining - 1.7f);
    }

    private static Sprite Frame(string name) => Content.FindSprite($"figures/toybox/{name}")!;
}
