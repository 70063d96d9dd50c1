using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A question of the sums stall: a card with the sum, two answers, and two branches that look the same. Both are pictures, but
/// only one covers real tiles.
/// </summary>
public sealed class Fork
{
    /// <summary>Positions of the cards relative to the fork. The answers are beyond the ends of the branches.</summary>
    private static readonly Vector2 questionOffset = new(-3.2f, 2.6f), answerOffset = new(5.1f, 1.5f);
    /// <summary>On narrow screens the answers are beside the branches, because beyond them they would be seen too late.</summary>
    private static readonly Vector2 narrowAnswerOffset = new(2.2f, 2.9f);
    private const float NarrowAspect = 1.55f;
    private const float CardScale = 1.1f, TextScale = 1.35f;

    public readonly int tile;
    public readonly Vorivi_Sprite question, rightAnswer, wrongAnswer;
    /// <summary>Pictures of the false branch, beginning after the fork.</summary>
    public readonly List<Vorivi_Sprite> fakeFloors = [];
    public readonly List<Vorivi_Sprite> allParts = [];
    public readonly List<Text> texts = [];
    public bool missed, movedCamera;

    /// <param name="makeSprite">Creates a picture from the fair's drawing, with an optional parent.</param>
    public Fork(int tile, Sum sum, List<scrFloor> floors, Color pathColor, Color card, Color textColor,
        Func<string, Transform?, Vorivi_Sprite> makeSprite)
    {
        this.tile = tile;
        scrFloor fork = floors[tile];
        Vector3 forkPosition = fork.Transform.Position;
        float side = MathF.Sign(floors[tile + 1].Transform.Position.Y - forkPosition.Y);
        Add(makeSprite("fork", fork.Transform), pathColor);
        // Hide icons of speed changes, which would give away the real branch.
        foreach (scrFloor floor in floors.GetRange(tile, 4))
        {
            floor.hideIcon = true;
            floor.UpdateIconSprite(false);
        }
        for (int i = 1; i <= 3; i++)
        {
            Transform real = floors[tile + i].Transform;
            Vorivi_Sprite realCopy = Add(makeSprite(i == 1 ? "bend" : "flat", real), pathColor),
                fake = Add(makeSprite(i == 1 ? "bend" : "flat", null), pathColor);
            realCopy.Transform.EulerDeg = Vector3.Zero;
            fake.Transform.Position = forkPosition + FlipY(real.Position - forkPosition);
            if (i == 1) (realCopy.Transform.LocalScale, fake.Transform.LocalScale) = (new(1, side, 1), new(1, -side, 1));
            fakeFloors.Add(fake);
        }
        Vector2 answer = Window.Aspect < NarrowAspect ? narrowAnswerOffset : answerOffset;
        question = AddCard(forkPosition + new Vector3(questionOffset, 0), sum.Question, textColor, card, makeSprite);
        rightAnswer = AddCard(forkPosition + new Vector3(answer * new Vector2(1, side), 0), sum.Right, card, textColor, makeSprite);
        wrongAnswer = AddCard(forkPosition + new Vector3(answer * new Vector2(1, -side), 0), sum.Wrong, card, textColor, makeSprite);
    }

    private static Vector3 FlipY(Vector3 offset) => offset with { Y = -offset.Y };

    private Vorivi_Sprite AddCard(Vector3 position, string text, Color paperColor, Color textColor,
        Func<string, Transform?, Vorivi_Sprite> makeSprite)
    {
        Vorivi_Sprite card = Add(makeSprite("card", null), paperColor);
        card.Transform.Position = position;
        card.Transform.LocalScale = new Vector3(CardScale);
        Text label = HudTemplates.MakeWorldText(card.Transform, "Sum");
        label.Transform.Parent!.LocalScale *= TextScale;
        label.Content = text;
        label.OutlineWidth = 0;
        label.Color = textColor.WithAlpha(0);
        texts.Add(label);
        return card;
    }

    private Vorivi_Sprite Add(Vorivi_Sprite part, Color color)
    {
        (part.render.Color, part.render.Enabled) = (color, false);
        allParts.Add(part);
        return part;
    }
}
