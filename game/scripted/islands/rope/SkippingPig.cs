namespace Tessaroon;

/// <summary>
/// A pig that falls into the rope and stays. It jumps over each stroke, and heavy landings throw up hare and dormouse. With
/// reduced effects or low quality it doesn't come.
/// </summary>
public sealed class SkippingPig : StoryPiece
{
    private const float Size = 1.8f, FallFrom = 9, FallBeats = 1.6f, Hop = 0.75f, Leap = 1.9f, TakeOff = 0.3f, LongFall = 1, HighJump = 0.95f;
    private const float QuakeHeight = 0.3f, QuakeBeats = 0.5f, SquashBeats = 0.3f, Squash = 0.3f;

    [Part] private Transform pig = null!;
    [Part] private SpriteRenderer pigLook = null!;

    private readonly RopeTurns turns;
    private List<Sprite> looks = [];
    private Vector3 home;

    internal SkippingPig(RopeTurns turns) => this.turns = turns;

    /// <summary>How high the pig's landing throws up hare and dormouse.</summary>
    internal float Quake { get; private set; }

    public override void SetUp()
    {
        looks = Content.LoadDrawing("figures/pig")!.Row("float");
        home = pig.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        pig.Object.SetActive(!IsCalm && beat > RopeStory.PigLands - FallBeats);
        Quake = 0;
        if (!pig.Object.IsActive) return;
        (float height, float sinceLanding, bool isHeavy) = beat < RopeStory.PigLands ? (Falling(beat), -1, false) : Jumping(beat);
        if (isHeavy && sinceLanding is >= 0 and < QuakeBeats) Quake = QuakeHeight * 4 * sinceLanding / QuakeBeats * (1 - sinceLanding / QuakeBeats);
        float flat = sinceLanding is >= 0 and < SquashBeats ? Squash * (1 - sinceLanding / SquashBeats) : 0;
        pig.LocalPosition = home + new Vector3(0, height, 0);
        pigLook.Transform.LocalScale = Size * new Vector3(1 + flat, 1 - flat, 1);
        pigLook.Sprite = Content.Newest(looks[height > 0.1f ? 1 : 0]);
    }

    private static float Falling(float beat)
    {
        float left = (RopeStory.PigLands - beat) / FallBeats;
        return FallFrom * (1 - (1 - left) * (1 - left));
    }

    /// <summary>The pig is highest when the rope passes below it, and jumps higher where the rope is slow.</summary>
    private (float Height, float SinceLanding, bool IsHeavy) Jumping(float beat)
    {
        RopeTurn turn = turns.All.At(beat);
        bool isFirst = beat - turn.Since < RopeStory.PigLands + 0.01f;
        float falls = isFirst ? 0 : MathF.Min(turn.Beats / 2, LongFall), since = turn.Since - falls;
        if (since < 0) return (HeightOver(falls) * (1 - turn.Since / falls * (turn.Since / falls)), -1, false);
        float rises = MathF.Min(TakeOff, turn.Beats / 2), nextFalls = MathF.Min(turns.All.NextBeats / 2, LongFall);
        if (turn.Left > 0 && turn.Left < rises) return (HeightOver(nextFalls) * (1 - turn.Left / rises * (turn.Left / rises)), -1, false);
        return (0, since, isFirst || falls >= HighJump);
    }

    private static float HeightOver(float fallBeats) => fallBeats >= HighJump ? Leap : Hop;
}
