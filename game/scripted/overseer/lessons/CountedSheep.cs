namespace Tessaroon;

/// <summary>To fall asleep at last, the Overseer counts sheep that jump over a fence. It works, for the sheep.</summary>
public sealed class CountedSheep() : BeatScene("counted-sheep")
{
    private const float End = 64;
    /// <summary>The beat on which the first sheep is over the fence.</summary>
    private const float FirstJump = 2;
    private const int BeatsApart = 8;
    /// <summary>When a sheep begins each movement, in beats from the middle of its jump.</summary>
    private const float TakesOff = -1, Lands = 1, Yawns = 8, LeapsIntoBed = 10, Sleeps = 12;
    private const float QueueStep = 0.25f, JumpHeight = 1.3f;
    private static readonly Vector3 before = new(5.15f, 0.1f, 0), behind = new(2, 0, 0), yawnsAt = new(-1, 0.05f, 0);

    /// <summary>The beat from which sleeping sheep lie on top of each other.</summary>
    private const float Piled = FirstJump + 4 * BeatsApart + Sleeps;
    private const float BeatsOfZ = 8;
    private static readonly Vector3 aboveHeap = new(-5.5f, 1.1f, 0), abovePile = new(-4.9f, 2.4f, 0), wayOfZ = new(0.9f, 1, 0);

    /// <summary>At the end, the Overseer needs both hands, so the book hangs over his horn.</summary>
    private static readonly Vector3 bookOnHorn = new(2.5f, 0.95f, 0), chin = new(-5, 5.5f, 0);

    [Part] private List<SpriteRenderer> sheep = null!, z = null!;
    [Part] private SpriteRenderer book = null!;
    [Part] private SceneObject hand = null!;
    [Part] private Transform bedding = null!;

    private readonly List<(Vector3 Place, Vector3 Turn, Sprite Look)> beds = [];
    private List<Sprite> walking = null!, pages = null!;
    private Sprite jumping = null!, yawning = null!;
    private Vector3 bookInHand, heap;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/counted-sheep")!;
        (walking, pages) = (drawing.Row("walk"), drawing.Row("book"));
        (jumping, yawning) = (drawing.Find("jump")!, drawing.Find("yawn")!);
        foreach (SpriteRenderer one in sheep) beds.Add((one.Transform.LocalPosition, one.Transform.LocalEulerDeg, one.Sprite!));
        (bookInHand, heap) = (book.Transform.LocalPosition, bedding.LocalPosition);
    }

    protected override void Show(float beat)
    {
        beat = MathF.Max(0, beat);
        for (int i = 0; i < sheep.Count; i++) ShowSheep(i, beat - FirstJump - i * BeatsApart);
        for (int i = 0; i < z.Count; i++) ShowZ(i, beat);
        int counted = (int)MathF.Floor((beat - FirstJump - Lands) / BeatsApart) + 1;
        book.Sprite = pages[Math.Clamp(counted, 0, sheep.Count)];
        TuckIn(beat);
    }

    /// <summary>The Overseer has to begin again: the strokes in his book are gone.</summary>
    protected override void ShowMiss() => book.Sprite = pages[0];

    /// <param name="beat">Beats since the middle of the sheep's jump.</param>
    private void ShowSheep(int number, float beat)
    {
        if (IsCalm) beat = StillAt(beat);
        bool isLast = number == sheep.Count - 1;
        (Vector3 bed, Vector3 turn, Sprite asleep) = beds[number];
        bool isAsleep = beat >= (isLast ? Lands : Sleeps);
        Transform one = sheep[number].Transform;
        one.LocalEulerDeg = isAsleep ? turn : Vector3.Zero;
        (sheep[number].Sprite, one.LocalPosition) = beat switch
        {
            _ when isAsleep => (asleep, bed),
            < TakesOff => (Step(beat), before - new Vector3(QueueStep * (Motion.Steps(beat) - TakesOff), 0, 0)),
            < Lands => (jumping, Bow(before, isLast ? bed : behind, (beat - TakesOff) / (Lands - TakesOff))),
            < Yawns => (Step(beat), Vector3.Lerp(behind, yawnsAt, (Motion.Steps(beat) - Lands) / (Yawns - Lands))),
            < LeapsIntoBed => (yawning, yawnsAt),
            _ => (jumping, Bow(yawnsAt, bed, (beat - LeapsIntoBed) / (Sleeps - LeapsIntoBed))),
        };
    }

    /// <summary>The moment to show with reduced effects, when sheep only change places: queue, fence, yawning, asleep.</summary>
    private static float StillAt(float beat) => beat switch
    {
        < TakesOff => TakesOff - BeatsApart * MathF.Ceiling((TakesOff - beat) / BeatsApart),
        < Lands => 0,
        < LeapsIntoBed => Yawns,
        _ => Sleeps,
    };

    private Sprite Step(float beat) => walking[(int)MathF.Floor(beat) & 1];

    private static Vector3 Bow(Vector3 from, Vector3 to, float share) =>
        Vector3.Lerp(from, to, share) + new Vector3(0, JumpHeight * 4 * share * (1 - share), 0);

    /// <summary>Every four beats a "Z" rises, from as high as the heap of sheep was when it appeared.</summary>
    private void ShowZ(int number, float beat)
    {
        float since = beat - FirstJump - Sleeps - number * BeatsOfZ / z.Count;
        float share = IsCalm ? 0.1f + 0.6f * number : since / BeatsOfZ - MathF.Floor(since / BeatsOfZ);
        z[number].Enabled = since >= 0;
        z[number].SetAlpha(MathF.Min(1, MathF.Min(6 * share, 2 - 2 * share)));
        z[number].Transform.LocalPosition = (beat - share * BeatsOfZ < Piled ? aboveHeap : abovePile) + share * wayOfZ;
        z[number].Transform.LocalScale = new Vector3(0.7f + 0.8f * share);
    }

    private void TuckIn(float beat)
    {
        hand.SetActive(beat < End);
        book.Transform.LocalPosition = Vector3.Lerp(bookInHand, bookOnHorn, Done(beat, End, 0.5f, Ease.OutQuad));
        float down = Done(beat, End, 2, Ease.OutCubic);
        bedding.LocalPosition = Vector3.Lerp(chin, heap, down);
        bedding.LocalScale = new Vector3(down);
    }
}
