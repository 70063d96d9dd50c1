namespace Tessaroon;

/// <summary>
/// A pig that falls into the rope and stays. It jumps over each stroke, and heavy landings throw up hare and dormouse. With
/// reduced effects or low quality it doesn't come.
/// </summary>
public sealed class SkippingPig : StoryPiece
{
    private const float Scale = 1.8f, FallHeight = 9, FallBeats = 1.6f, LowJumpHeight = 0.75f, HighJumpHeight = 1.9f, TakeOffBeats = 0.3f,
        MaxDescentBeats = 1, HighJumpMinDescentBeats = 0.95f;
    private const float MaxBumpHeight = 0.3f, BumpBeats = 0.5f, SquashBeats = 0.3f, SquashAmount = 0.3f;

    [Part] private Transform pig = null!;
    [Part] private SpriteRenderer pigLook = null!;

    private readonly RopeTurns turns;
    private List<Sprite> frames = [];
    private Vector3 startPosition;

    internal SkippingPig(RopeTurns turns) => this.turns = turns;

    /// <summary>How high the pig's landing throws up hare and dormouse.</summary>
    internal float LandingBumpHeight { get; private set; }

    public override void SetUp()
    {
        frames = Content.LoadDrawing("figures/pig")!.GetFrames("float");
        startPosition = pig.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        pig.Object.SetActive(!IsMotionReduced && beat > RopeStory.PigLandsBeat - FallBeats);
        LandingBumpHeight = 0;
        if (!pig.Object.IsActive) return;
        (float height, float beatsSinceLanding, bool isHeavy) = beat < RopeStory.PigLandsBeat ? (FallingHeight(beat), -1, false) : JumpAt(beat);
        if (isHeavy && beatsSinceLanding is >= 0 and < BumpBeats)
            LandingBumpHeight = MaxBumpHeight * 4 * beatsSinceLanding / BumpBeats * (1 - beatsSinceLanding / BumpBeats);
        float squash = beatsSinceLanding is >= 0 and < SquashBeats ? SquashAmount * (1 - beatsSinceLanding / SquashBeats) : 0;
        pig.LocalPosition = startPosition + new Vector3(0, height, 0);
        pigLook.Transform.LocalScale = Scale * new Vector3(1 + squash, 1 - squash, 1);
        pigLook.Sprite = frames[height > 0.1f ? 1 : 0];
    }

    private static float FallingHeight(float beat)
    {
        float remaining = (RopeStory.PigLandsBeat - beat) / FallBeats;
        return FallHeight * (1 - (1 - remaining) * (1 - remaining));
    }

    /// <summary>The pig is highest when the rope passes below it, and jumps higher where the rope is slow.</summary>
    private (float Height, float BeatsSinceLanding, bool IsHeavy) JumpAt(float beat)
    {
        RopeTurn turn = turns.AllStrokes.TurnAt(beat);
        bool isFirst = beat - turn.BeatsSinceStroke < RopeStory.PigLandsBeat + 0.01f;
        float descentBeats = isFirst ? 0 : MathF.Min(turn.Beats / 2, MaxDescentBeats), beatsSinceLanding = turn.BeatsSinceStroke - descentBeats;
        if (beatsSinceLanding < 0)
            return (JumpHeight(descentBeats) * (1 - turn.BeatsSinceStroke / descentBeats * (turn.BeatsSinceStroke / descentBeats)), -1, false);
        float riseBeats = MathF.Min(TakeOffBeats, turn.Beats / 2), nextDescentBeats = MathF.Min(turns.AllStrokes.NextTurnBeats / 2, MaxDescentBeats);
        if (turn.BeatsToStroke > 0 && turn.BeatsToStroke < riseBeats)
            return (JumpHeight(nextDescentBeats) * (1 - turn.BeatsToStroke / riseBeats * (turn.BeatsToStroke / riseBeats)), -1, false);
        return (0, beatsSinceLanding, isFirst || descentBeats >= HighJumpMinDescentBeats);
    }

    private static float JumpHeight(float descentBeats) => descentBeats >= HighJumpMinDescentBeats ? HighJumpHeight : LowJumpHeight;
}
