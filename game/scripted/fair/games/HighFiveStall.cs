/*
 * Places an arm beside each high-five tile and reacts to the grade of the hit on it, while two
 * rows of background hands wave. SetUp builds the arms and stores the rows' resting heights, and
 * RegisterActions ties the phases to beats. HighFiveUpdate reads the grade from each arm's floor
 * and passes it to the arm; HighFiveFadeOut then stores the number of good hits and hides the arms
 * later.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>Hands wait for high fives: a perfect hit slaps the hand, any other leaves its fingers limp.</summary>
public sealed class HighFiveStall : FairPiece
{
    private const float Bpm = 155, HandScale = 0.5f, HandDistance = 1.15f;

    [Part] private List<SpriteRenderer> hands = null!;
    [Part] private List<Transform> toprow = null!, bottomrow = null!;

    public readonly List<Vorivi_Arm> h5_arms = [];
    private List<Vorivi_Sprite> h5_bgstuff = [];
    /// <summary>
    /// Resting heights, by the same index as the rows. The wave is added to these rather than to
    /// the current height, so the hands don't drift.
    /// </summary>
    private float[] topRowY = [], bottomRowY = [];

    public override void SetUp()
    {
        h5_bgstuff = HideScenery(hands);
        topRowY = [.. toprow.Select(static hand => hand.LocalPosition.Y)];
        bottomRowY = [.. bottomrow.Select(static hand => hand.LocalPosition.Y)];
        // Arms alternate: even ones stand below their tile, odd ones above it.
        for (int i = 0; i < tiles.HighFives.Length; i++) h5_arms.Add(MakeArm(floors[tiles.HighFives[i]], i % 2 == 0 ? 1 : -1));
    }

    public override void RegisterActions()
    {
        mb(147, HighFiveSetup, 167);
        mb(147, () => ShowArms(true), 167);
        mu(148, HighFiveUpdate, 172);
        mb(149, HighFiveFadeIn, 167);
        mb(167, HighFiveFadeOut, -1);
    }

    public void HighFiveSetup() => level.EnableStuff(h5_bgstuff);

    public void HighFiveFadeIn() => level.FadeStuff(h5_bgstuff, 1, beats(4, Bpm));

    public void HighFiveUpdate()
    {
        foreach (Vorivi_Arm arm in h5_arms)
        {
            if (arm.slapped) continue;
            // Grades outside these two branches leave the arm waiting, to be checked again in the
            // next frame.
            if (arm.floor.grade == HitMargin.Perfect) arm.Hit(speed);
            else if (arm.floor.grade is HitMargin.VeryEarly or HitMargin.EarlyPerfect or HitMargin.LatePerfect or HitMargin.VeryLate)
                arm.HitOK(speed);
        }
        for (int i = 0; i < bottomrow.Count; i++)
        {
            // Returns to zero on the beat and peaks at 0.25 halfway, with each hand 0.1 beats
            // ahead of the one before. On a whole beat, hand 2 is at 0.25 * sin(0.2 * pi), about
            // 0.15. The rows move towards each other, and toprow needs at least as many hands as
            // bottomrow.
            float wave = 0.25f * MathF.Abs(MathF.Sin(MathF.PI * ((float)songBeat + 0.1f * i)));
            SetY(bottomrow[i], bottomRowY[i] + wave);
            SetY(toprow[i], topRowY[i] - wave);
        }
    }

    public void HighFiveFadeOut()
    {
        level.FadeStuff(h5_bgstuff, 0, beats(4, Bpm));
        fair.Stats.hifive = h5_arms.Count(static arm => arm.hitgood);
        // The wait is twice as long as the background's fade, so the arms go at about beat 175,
        // after the last update at 172.
        Tweens.Call(beats(8, Bpm), () => ShowArms(false));
    }

    /// <summary>Shows or hides the arms. Those up to the start of the run stay hidden.</summary>
    private void ShowArms(bool isShown)
    {
        // With a spawn floor of 50, the arm at tile 50 stays hidden and the one at 51 appears.
        foreach (Vorivi_Arm arm in h5_arms) arm.arm.Object.SetActive(isShown && arm.floor.seqID > level.spawnFloor);
    }

    private static void SetY(Transform hand, float y) => hand.LocalPosition = hand.LocalPosition with { Y = y };

    private Vorivi_Arm MakeArm(scrFloor floor, float side)
    {
        Transform arm = new SceneObject("Arm", level.Transform).Transform;
        arm.Position = floor.Transform.Position - new Vector3(0, side * HandDistance, 0);
        // A negative side flips the arm vertically, so that one above the tile reaches down to it.
        arm.LocalScale = new Vector3(HandScale, side * HandScale, 1);
        MakeSprite("arm", arm, 34);
        Transform holder = new SceneObject("Hand", arm).Transform;
        FrameSheet sheet = Content.LoadDrawing("figures/fair")!;
        Vorivi_Sprite hand = Vorivi_Sprite.AddTo(new SceneObject("Palm", holder), [sheet.Find("open")!, sheet.Find("ok")!, sheet.Find("nah")!]);
        hand.animate = false;
        hand.render.SortingLayerName = "FloorTop";
        hand.render.SortingOrder = 35;
        arm.Object.SetActive(false);
        return new Vorivi_Arm(arm, holder, hand, floor);
    }
}
