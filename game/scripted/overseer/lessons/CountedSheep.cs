namespace Tessaroon;

/// <summary>To fall asleep at last, the Overseer counts sheep that jump over a fence. It works, for the sheep.</summary>
public sealed class CountedSheep() : BeatScene("counted-sheep")
{
    private const float EndBeat = 64;
    /// <summary>The beat on which the first sheep is over the fence.</summary>
    private const float FirstJumpBeat = 2;
    private const int BeatsPerSheep = 8;
    /// <summary>When a sheep begins each movement, in beats from the middle of its jump.</summary>
    private const float TakeOffBeat = -1, LandingBeat = 1, YawnBeat = 8, BedJumpBeat = 10, SleepBeat = 12;
    private const float QueueStep = 0.25f, JumpHeight = 1.3f;
    private static readonly Vector3 queuePosition = new(5.15f, 0.1f, 0), landingPosition = new(2, 0, 0), yawnPosition = new(-1, 0.05f, 0);

    /// <summary>The beat from which sleeping sheep lie on top of each other.</summary>
    private const float PileBeat = FirstJumpBeat + 4 * BeatsPerSheep + SleepBeat;
    private const float ZRiseBeats = 8;
    private static readonly Vector3 lowZPosition = new(-5.5f, 1.1f, 0), highZPosition = new(-4.9f, 2.4f, 0), zOffset = new(0.9f, 1, 0);

    /// <summary>At the end, the Overseer needs both hands, so the book hangs over his horn.</summary>
    private static readonly Vector3 bookOnHorn = new(2.5f, 0.95f, 0), beddingStartPosition = new(-5, 5.5f, 0);

    [Part] private List<SpriteRenderer> sheep = null!, z = null!;
    [Part] private SpriteRenderer book = null!;
    [Part] private SceneObject hand = null!;
    [Part] private Transform bedding = null!;

    private readonly List<(Vector3 Position, Vector3 RotationDeg, Sprite Sprite)> beds = [];
    private List<Sprite> walkFrames = null!, bookPages = null!;
    private Sprite jumping = null!, yawning = null!;
    private Vector3 bookPosition, beddingPosition;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/counted-sheep")!;
        (walkFrames, bookPages) = (drawing.GetFrames("walk"), drawing.GetFrames("book"));
        (jumping, yawning) = (drawing.Find("jump")!, drawing.Find("yawn")!);
        foreach (SpriteRenderer one in sheep) beds.Add((one.Transform.LocalPosition, one.Transform.LocalEulerDeg, one.Sprite!));
        (bookPosition, beddingPosition) = (book.Transform.LocalPosition, bedding.LocalPosition);
    }

    protected override void Show(float beat)
    {
        beat = MathF.Max(0, beat);
        for (int i = 0; i < sheep.Count; i++) ShowSheep(i, beat - FirstJumpBeat - i * BeatsPerSheep);
        for (int i = 0; i < z.Count; i++) ShowZ(i, beat);
        int counted = (int)MathF.Floor((beat - FirstJumpBeat - LandingBeat) / BeatsPerSheep) + 1;
        book.Sprite = bookPages[Math.Clamp(counted, 0, sheep.Count)];
        TuckIn(beat);
    }

    /// <summary>The Overseer has to begin again: the strokes in his book are gone.</summary>
    protected override void ShowFailure() => book.Sprite = bookPages[0];

    /// <param name="beat">Beats since the middle of the sheep's jump.</param>
    private void ShowSheep(int index, float beat)
    {
        if (IsMotionReduced) beat = ReducedMotionBeat(beat);
        bool isLast = index == sheep.Count - 1;
        (Vector3 bed, Vector3 rotationDeg, Sprite asleep) = beds[index];
        bool isAsleep = beat >= (isLast ? LandingBeat : SleepBeat);
        Transform sheepTransform = sheep[index].Transform;
        sheepTransform.LocalEulerDeg = isAsleep ? rotationDeg : Vector3.Zero;
        (sheep[index].Sprite, sheepTransform.LocalPosition) = beat switch
        {
            _ when isAsleep => (asleep, bed),
            < TakeOffBeat => (WalkFrame(beat), queuePosition - new Vector3(QueueStep * (Motion.EasedSteps(beat) - TakeOffBeat), 0, 0)),
            < LandingBeat => (jumping, JumpPosition(queuePosition, isLast ? bed : landingPosition,
                (beat - TakeOffBeat) / (LandingBeat - TakeOffBeat))),
            < YawnBeat => (WalkFrame(beat),
                Vector3.Lerp(landingPosition, yawnPosition, (Motion.EasedSteps(beat) - LandingBeat) / (YawnBeat - LandingBeat))),
            < BedJumpBeat => (yawning, yawnPosition),
            _ => (jumping, JumpPosition(yawnPosition, bed, (beat - BedJumpBeat) / (SleepBeat - BedJumpBeat))),
        };
    }

    /// <summary>The moment to show with reduced effects, when sheep only change places: queue, fence, yawning, asleep.</summary>
    private static float ReducedMotionBeat(float beat) => beat switch
    {
        < TakeOffBeat => TakeOffBeat - BeatsPerSheep * MathF.Ceiling((TakeOffBeat - beat) / BeatsPerSheep),
        < LandingBeat => 0,
        < BedJumpBeat => YawnBeat,
        _ => SleepBeat,
    };

    private Sprite WalkFrame(float beat) => walkFrames[(int)MathF.Floor(beat) & 1];

    private static Vector3 JumpPosition(Vector3 from, Vector3 to, float progress) =>
        Vector3.Lerp(from, to, progress) + new Vector3(0, JumpHeight * 4 * progress * (1 - progress), 0);

    /// <summary>Every four beats a "Z" rises, from as high as the heap of sheep was when it appeared.</summary>
    private void ShowZ(int index, float beat)
    {
        float since = beat - FirstJumpBeat - SleepBeat - index * ZRiseBeats / z.Count;
        float progress = IsMotionReduced ? 0.1f + 0.6f * index : since / ZRiseBeats - MathF.Floor(since / ZRiseBeats);
        z[index].Enabled = since >= 0;
        z[index].SetAlpha(MathF.Min(1, MathF.Min(6 * progress, 2 - 2 * progress)));
        z[index].Transform.LocalPosition = (beat - progress * ZRiseBeats < PileBeat ? lowZPosition : highZPosition) + progress * zOffset;
        z[index].Transform.LocalScale = new Vector3(0.7f + 0.8f * progress);
    }

    private void TuckIn(float beat)
    {
        hand.SetActive(beat < EndBeat);
        book.Transform.LocalPosition = Vector3.Lerp(bookPosition, bookOnHorn, Progress(beat, EndBeat, 0.5f, Ease.OutQuad));
        float down = Progress(beat, EndBeat, 2, Ease.OutCubic);
        bedding.LocalPosition = Vector3.Lerp(beddingStartPosition, beddingPosition, down);
        bedding.LocalScale = new Vector3(down);
    }
}
