using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A question of the sums stall: a card with the sum, two answers, and two branches that look the same. Both are pictures, but
/// only one covers real tiles.
/// </summary>
public sealed class Fork
{
    /// <summary>Positions of the cards relative to the fork. The answers are beyond the ends of the branches.</summary>
    private static readonly Vector2 cardPlace = new(-3.2f, 2.6f), answerPlace = new(5.1f, 1.5f);
    /// <summary>On narrow screens the answers are beside the branches, because beyond them they would be seen too late.</summary>
    private static readonly Vector2 answerPlaceOnNarrow = new(2.2f, 2.9f);
    private const float NarrowScreen = 1.55f;
    private const float CardSize = 1.1f, WritingSize = 1.35f;

    public readonly int tile;
    public readonly Vorivi_Sprite question, rightAnswer, wrongAnswer;
    /// <summary>Pictures of the false branch, beginning after the fork.</summary>
    public readonly List<Vorivi_Sprite> fakeFloors = [];
    public readonly List<Vorivi_Sprite> all = [];
    public readonly List<Text> writings = [];
    public bool missed, movedCamera;

    /// <param name="make">Creates a picture from the fair's drawing, with an optional parent.</param>
    public Fork(int tile, Sum sum, List<scrFloor> floors, Color road, Color card, Color ink, Func<string, Transform?, Vorivi_Sprite> make)
    {
        this.tile = tile;
        scrFloor fork = floors[tile];
        Vector3 at = fork.Transform.Position;
        float side = MathF.Sign(floors[tile + 1].Transform.Position.Y - at.Y);
        Add(make("fork", fork.Transform), road);
        // Hide icons of speed changes, which would give away the real branch.
        foreach (scrFloor floor in floors.GetRange(tile, 4))
        {
            floor.hideIcon = true;
            floor.UpdateIconSprite(false);
        }
        for (int i = 1; i <= 3; i++)
        {
            Transform real = floors[tile + i].Transform;
            Vorivi_Sprite shown = Add(make(i == 1 ? "bend" : "flat", real), road), fake = Add(make(i == 1 ? "bend" : "flat", null), road);
            shown.Transform.EulerDeg = Vector3.Zero;
            fake.Transform.Position = at + Mirrored(real.Position - at);
            if (i == 1) (shown.Transform.LocalScale, fake.Transform.LocalScale) = (new(1, side, 1), new(1, -side, 1));
            fakeFloors.Add(fake);
        }
        Vector2 answer = Window.Aspect < NarrowScreen ? answerPlaceOnNarrow : answerPlace;
        question = Card(at + new Vector3(cardPlace, 0), sum.Question, ink, card, make);
        rightAnswer = Card(at + new Vector3(answer * new Vector2(1, side), 0), sum.Right, card, ink, make);
        wrongAnswer = Card(at + new Vector3(answer * new Vector2(1, -side), 0), sum.Wrong, card, ink, make);
    }

    private static Vector3 Mirrored(Vector3 way) => way with { Y = -way.Y };

    private Vorivi_Sprite Card(Vector3 place, string words, Color paper, Color ink, Func<string, Transform?, Vorivi_Sprite> make)
    {
        Vorivi_Sprite card = Add(make("card", null), paper);
        card.Transform.Position = place;
        card.Transform.LocalScale = new Vector3(CardSize);
        Text writing = HudTemplates.WorldText(card.Transform, "Sum");
        writing.Transform.Parent!.LocalScale *= WritingSize;
        (writing.Content, writing.OutlineWidth, writing.Color) = (words, 0, ink.WithAlpha(0));
        writings.Add(writing);
        return card;
    }

    private Vorivi_Sprite Add(Vorivi_Sprite thing, Color color)
    {
        (thing.render.Color, thing.render.Enabled) = (color, false);
        all.Add(thing);
        return thing;
    }
}
