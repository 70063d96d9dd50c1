namespace Tessaroon;

/// <summary>
/// The dormouse at the left end of the rope. It sleeps on a cart that the rope pulls along, and still turns the rope without a
/// fault, with one paw and, for the second rope, its tail. Except with reduced effects or low quality, it wakes when the hare
/// whistles, and again at the end.
/// </summary>
public sealed class RopeDormouse : StoryPiece
{
    private const float HandCircleRadius = 0.3f, WheelDegPerUnit = 50, BreathScale = 0.16f;
    private const float StartledBeat = RopeStory.WhistleBeat + 0.3f, DozeOffBeat = 73, AwakeBeats = 2;
    private static readonly Vector2[] handOffsets = [new(1.6f, 1.7f), new(0.75f, 2.6f)], shoulderOffsets = [new(1, 1.05f), new(-0.65f, 2)];
    private static readonly Color pawColor = Color.Hex("ffc857"), tailColor = Color.Hex("f2a33c");

    [Part] private Transform dormouse = null!;
    [Part] private SpriteRenderer sleeper = null!;
    [Part] private List<Transform> wheel = null!;

    private readonly RopeTurns turns;
    private readonly SkippingPig pig;
    private readonly List<Arm> arms = [];
    private List<Sprite> breathFrames = [], wakeFrames = [];
    private Sprite shocked = null!;
    private Snoring snoring = null!;
    private Vector3 startPosition, sleeperPosition, sleeperScale;

    internal RopeDormouse(RopeTurns turns, SkippingPig pig) => (this.turns, this.pig) = (turns, pig);

    public override void SetUp()
    {
        FrameSheet sheet = Content.LoadDrawing("figures/sef")!;
        breathFrames = sheet.GetFrames("idle");
        wakeFrames = sheet.GetFrames("uncurl");
        shocked = sheet.Find("curl-0")!;
        (sleeperPosition, sleeperScale) = (sleeper.Transform.LocalPosition, sleeper.Transform.LocalScale);
        for (int i = 0; i < turns.RopeCount; i++)
            arms.Add(new Arm(level.scenery.Transform, i == 0 ? pawColor : tailColor, i == 0 ? 0.2f : 0.26f, i == 0 ? 26 : 19, "FloorTop"));
        snoring = new Snoring(dormouse, new Vector2(0.5f, 2));
    }

    /// <summary>Only now is the dormouse in its place: on narrow screens it moves closer after <see cref="SetUp"/>.</summary>
    public override void Start()
    {
        startPosition = dormouse.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        RopeTurn turn = turns.TurnOf(0);
        bool isAwake = !IsMotionReduced && beat is > StartledBeat and < DozeOffBeat or > RopeStory.LastStrokeBeat + AwakeBeats;
        sleeper.Sprite = FrameAt(beat, isAwake);
        sleeper.Transform.LocalPosition = sleeperPosition + (isAwake ? JumpOffset(beat) : Vector3.Zero);
        // The sleeping dormouse breathes in while the rope rises, and out while it falls.
        float breath = isAwake ? 0 : BreathScale * (turn.Height + 1) / 2 * (turn.Beats >= 3 ? 1.5f : 0.5f);
        sleeper.Transform.LocalScale = sleeperScale * new Vector3(1 + breath / 2, 1 + breath, 1);
        dormouse.LocalPosition = startPosition + new Vector3(0, pig.LandingBumpHeight, 0);
        foreach (Transform one in wheel) one.LocalEulerDeg = new Vector3(0, 0, -WheelDegPerUnit * level.camy.Transform.Position.X);
        for (int i = 0; i < arms.Count; i++) UpdateArm(i);
        snoring.Show(beat, isAwake ? 0 : 1);
    }

    /// <summary>The dormouse leaps and trembles at the whistle, and hops for joy when it wakes at the end.</summary>
    private static Vector3 JumpOffset(float beat) => beat < DozeOffBeat
        ? new Vector3(0.03f * MathF.Sin(70 * beat), 0.35f * Motion.Pulse(beat - StartledBeat, everyBeats: 99), 0)
        : new Vector3(0, 0.5f * Motion.Pulse(beat, everyBeats: 2), 0);

    private Sprite FrameAt(float beat, bool isAwake)
    {
        if (isAwake) return beat < DozeOffBeat ? shocked : wakeFrames[^1];
        return breathFrames[Math.Abs((int)MathF.Floor(beat / 2)) % breathFrames.Count];
    }

    private void UpdateArm(int rope)
    {
        arms[rope].IsShown = rope == 0 || turns.IsActive(rope);
        RopeTurn turn = turns.TurnOf(rope);
        Vector2 position = dormouse.LocalPosition.xy();
        Vector2 hand = position + dormouse.LocalScale.X * (handOffsets[rope] + HandCircleRadius * new Vector2(0.5f * turn.Depth, turn.Height));
        arms[rope].Stretch(position + dormouse.LocalScale.X * shoulderOffsets[rope], hand, 0.1f);
        turns.LeftHands[rope] = hand;
    }
}
