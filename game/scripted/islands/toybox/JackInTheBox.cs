namespace Tessaroon;

/// <summary>
/// The jack-in-the-box comes from above, opens, throws toys, leaves, returns with another head, takes some toys back, and shuts.
/// With reduced effects or low quality it stays until the end and throws nothing. Its pose depends only on the beat, so a start
/// in the middle shows the right one.
/// </summary>
public sealed class JackInTheBox(ThrownToys toys) : StoryPiece
{
    private const float Arrives = -3, Opens = 8, Leaves = 60, Returns = 107;
    /// <summary>
    /// When the head sinks into the box, the lid is shut, and somebody peeks out, in beats after the start of the song's last
    /// line.
    /// </summary>
    private const float Sinks = 12, Shuts = 16, Peeks = 18;
    private static readonly float Tidies = (float)ToyBoxScore.TidyingBeat;
    private const float Away = 10, OpenDeg = -102, PeekDeg = -8.7f, InsideShowsDeg = -50, HopDeg = -8, LeanDeg = -24, ThrowDeg = 14;
    /// <summary>
    /// In units: height of the head in the box and of the box's opening, the spring's reach above it, and the length of its
    /// picture. Folded is the scale of the head in the box.
    /// </summary>
    private const float Inside = 0.1f, Folded = 0.8f, Opening = 2.3f, Reach = 1.2f, SpringLength = 1.5f;
    /// <summary>How far the head ducks before a throw, and how far it jumps with it.</summary>
    private const float Ducks = 0.4f, Jumps = 0.7f;

    [Part] private SceneObject boss = null!, sweet = null!, bearBlue = null!, bearPink = null!, costume = null!, tv = null!, hammer = null!, peek = null!;
    [Part] private SpriteRenderer head = null!, lid = null!;
    [Part] private Transform spring = null!, mouth = null!, candyPlace = null!;

    public scrJolvController moves = null!;
    private readonly Sprite lidOutside = Frame("lid"), lidInside = Frame("lid-inside");
    private Vector3 home;

    public override void SetUp()
    {
        home = boss.Transform.LocalPosition;
        moves = (scrJolvController)boss.Add(new scrJolvController
        {
            prefab_candy = sweet, prefab_bearBlue = bearBlue, prefab_bearPink = bearPink, prefab_costume = costume, prefab_tv = tv, prefab_hammer = hammer,
            bossSpriteRenderer = head, candySpawner = mouth, finalBossPosition = candyPlace,
            idleSprite = Frame("head-idle"), shootingSprite = Frame("head-shooting"),
            lolipopSprite = Frame("lollipop"), lolipopSprite_final = Frame("lollipop-final"),
        });
        Stand(Away);
    }

    public override void WriteBeats()
    {
        mbq(Arrives, moves.BossAppear, () => Stand(0), IsCalm ? 9999 : Leaves);
        if (IsCalm) return;
        mbq(Leaves, moves.BossDisappear, () => Stand(Away), Returns);
        mbq(Returns, ComeBack, () =>
        {
            ComeBack();
            Tweens.Kill(boss.Transform);
            Stand(0);
        }, 9999);
        mb(Tidies, moves.ChangeToFinal, 9999);
    }

    public override void Update()
    {
        float beat = (float)songBeat, isOut = Popped(beat - Opens) * (1 - Motion.Share(beat, Tidies + Sinks, Tidies + Sinks + 2));
        (float give, float tiltDeg) = ThrowAt(beat);
        float leanDeg = LeanDeg * (Motion.Share(beat, Tidies - 1, Tidies) - Motion.Share(beat, Tidies + Sinks - 1, Tidies + Sinks)) + tiltDeg;
        Vector3 reach = Vector3.Transform(new Vector3(0, Reach + give, 0), Rotations.AboutZDeg(leanDeg));
        Transform face = head.Transform;
        face.LocalPosition = Vector3.Lerp(new Vector3(0, Inside, 0), new Vector3(0, Opening, 0) + reach, isOut);
        face.LocalEulerDeg = spring.LocalEulerDeg = new Vector3(0, 0, leanDeg);
        face.LocalScale = new Vector3(Folded + (1 - Folded) * Math.Min(isOut, 1));
        spring.LocalScale = new Vector3(1, Math.Max(0, isOut * (Reach + give) / SpringLength), 1);
        float lidDeg = LidDeg(beat);
        lid.Transform.LocalEulerDeg = new Vector3(0, 0, lidDeg);
        peek.SetActive(beat > Tidies + Peeks && lidDeg < PeekDeg / 2);
        lid.Sprite = lidDeg < InsideShowsDeg ? lidInside : lidOutside;
    }

    /// <summary>The box comes back with another head, which throws like the first one.</summary>
    private void ComeBack()
    {
        moves.ChangeToCandy();
        (moves.idleSprite, moves.shootingSprite) = (moves.lolipopSprite, Frame("lollipop-shooting"));
        head.Sprite = moves.idleSprite;
        moves.BossAppear();
    }

    private void Stand(float above) => boss.Transform.LocalPosition = home + new Vector3(0, above, 0);

    /// <summary>The head ducks for half a beat before a throw, jumps with it, and has settled half a beat later.</summary>
    private (float Give, float TiltDeg) ThrowAt(float beat)
    {
        foreach (float thrown in toys.headThrows)
        {
            float since = beat - thrown;
            if (since is < -0.5f or >= 0.5f) continue;
            if (since < 0) return (-Ducks * (1 + 2 * since), 0);
            float left = (1 - 2 * since) * (1 - 2 * since);
            return (Jumps * left, ThrowDeg * left);
        }
        return default;
    }

    /// <summary>The lid rattles at first, flies open, and falls shut at the end. Then somebody lifts it to peek out.</summary>
    private static float LidDeg(float beat)
    {
        if (beat < 0) return 0;
        if (beat < Opens)
        {
            float left = Math.Max(0, 1 - 2 * (beat % 2));
            return HopDeg * left * left * (1 + beat / 4);
        }
        if (beat > Tidies + Peeks) return PeekDeg * Motion.Share(beat, Tidies + Peeks, Tidies + Peeks + 0.5);
        float falls = Math.Clamp(beat - (Tidies + Shuts - 1), 0, 1);
        return OpenDeg * Popped(2 * (beat - Opens)) * (1 - falls * falls * falls);
    }

    /// <summary>Rises from 0 to 1 within a beat, and goes a little too far on the way.</summary>
    private static float Popped(float beats)
    {
        float left = 1 - Math.Clamp(beats, 0, 1);
        return 1 - left * left * (2.7f * left - 1.7f);
    }

    private static Sprite Frame(string name) => Content.FindSprite($"figures/toybox/{name}")!;
}
