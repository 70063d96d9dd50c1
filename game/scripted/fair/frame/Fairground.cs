/*
 * Draws the night sky, turns the big wheel and moves a single awning, which all stalls share.
 * RegisterActions turns each row of the table into a RollDown with the stall's colours and a
 * RollUp. Both go through MoveAwning, which moves the two cloths together.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>The scenery behind all stalls (night sky, big wheel, tents), and the awning of the stall that is open.</summary>
public sealed class Fairground : FairPiece
{
    /// <summary>
    /// At 4 degrees per second, the wheel needs 90 seconds for a turn.
    /// </summary>
    private const float WheelDegPerSecond = 4, RolledUpY = 7.2f, HangingY = 4.9f, RollSeconds = 0.3f;

    /// <summary>The beats on which each awning comes down and goes up, and its two colours.</summary>
    private static readonly (float From, float To, string Color1, string Color2)[] awnings =
    [
        (42, 65, "c2603c", "f08a5c"), (66, 89, "ffc857", "5a6ac0"), (92, 113, "ffffff", "2f9a66"), (124, 145, "c2603c", "ff8a3c"),
        (148, 167, "ff8fab", "2f8a86"), (170, 205, "ffc857", "ffffff"), (218, 252, "8a5cff", "ff8fab"), (259, 297, "8fa6e0", "31508a"),
        (299, 337, "e0527a", "4b6ac0"), (353, 393, "ffc857", "a12f58"), (401, 441, "c9f2e8", "2f8a86"), (449, 489, "ffffff", "e0527a"),
        (497, 569, "ffffff", "ff8fab"), (577, 617, "ffffff", "5f8ba0"), (625, 665, "c040b0", "7ff0e0"), (673, 713, "c9f2e8", "2f9a86"),
        (737, 786, "ffffff", "1ba5c8"), (794, 834, "e3ecff", "3f8a9a"), (842, 882, "ffc857", "a12f58"), (970, 994, "ff8fab", "fff3e2"),
        (1006, 1047, "ffc857", "ff8fab"),
    ];

    [Part] private SceneObject sky = null!;
    [Part] private Transform wheel = null!;
    [Part] private List<SceneObject> cabin = null!;
    [Part] private SpriteRenderer cloth1 = null!, cloth2 = null!;

    public override void SetUp()
    {
        Material night = WorldParts.Fill(sky, new Vector2(26, 17), "Scenery/Dusk").Material;
        night.SetColor("_Top", Color.Hex("20143a"));
        night.SetColor("_High", Color.Hex("2f1d4e"));
        night.SetColor("_Low", Color.Hex("4b2d6b"));
        night.SetColor("_Bottom", Color.Hex("5a3378"));
        foreach (SceneObject one in cabin) one.Add<scrBGCamNoRotate>();
        // The awning must start rolled up, because nothing else moves it before the first RollDown
        // at beat 42.
        SetAwningY(RolledUpY);
    }

    public override void RegisterActions()
    {
        // The stalls must not overlap, because they share the same two cloths: a RollUp of one
        // stall would take away the awning of the next. The shortest gap is one beat, from 65 to
        // 66.
        foreach ((float from, float to, string color1, string color2) in awnings)
        {
            mb(from, () => RollDown(color1, color2), to);
            mb(to, RollUp, -1);
        }
    }

    public override void Update() => wheel.LocalEulerDeg += new Vector3(0, 0, WheelDegPerSecond * Time.Delta);

    /// <summary>
    /// The colours change at once, before the cloths move. If the last RollUp were still running,
    /// the old awning would visibly change colour.
    /// </summary>
    private void RollDown(string color1, string color2)
    {
        (cloth1.Color, cloth2.Color) = (Color.Hex(color1), Color.Hex(color2));
        MoveAwning(HangingY, Ease.OutBack);
    }

    private void RollUp() => MoveAwning(RolledUpY, Ease.InQuad);

    private void MoveAwning(float y, Ease ease)
    {
        foreach (SpriteRenderer cloth in (ReadOnlySpan<SpriteRenderer>)[cloth1, cloth2])
        {
            // Ends a move that is still running, so that two moves don't pull the cloth to
            // different heights. The new one starts from wherever the cloth is.
            Tweens.Kill(cloth.Transform);
            cloth.Transform.MoveLocalYTo(y, RollSeconds * speed, ease).OnPausableRealTime();
        }
    }

    private void SetAwningY(float y)
    {
        // Only the height changes, so each cloth keeps its own place sideways and in depth.
        foreach (SpriteRenderer cloth in (ReadOnlySpan<SpriteRenderer>)[cloth1, cloth2])
            cloth.Transform.LocalPosition = cloth.Transform.LocalPosition with { Y = y };
    }
}
