namespace Tessaroon;

/// <summary>
/// The dormouse at the left end of the rope. It sleeps on a cart that the rope pulls along, and still turns the rope without a
/// fault, with one paw and, for the second rope, its tail. Except with reduced effects or low quality, it wakes when the hare
/// whistles, and again at the end.
/// </summary>
public sealed class RopeDormouse : StoryPiece
{
    private const float HandCircle = 0.3f, RollDeg = 50, SwellsBy = 0.16f;
    private const float Startled = RopeStory.Whistle + 0.3f, DozesOff = 73, AwakeBeats = 2;
    private static readonly Vector2[] hands = [new(1.6f, 1.7f), new(0.75f, 2.6f)], shoulders = [new(1, 1.05f), new(-0.65f, 2)];
    private static readonly Color paw = Color.Hex("ffc857"), tail = Color.Hex("f2a33c");

    [Part] private Transform dormouse = null!;
    [Part] private SpriteRenderer sleeper = null!;
    [Part] private List<Transform> wheel = null!;

    private readonly RopeTurns turns;
    private readonly SkippingPig pig;
    private readonly List<Arm> arms = [];
    private List<Sprite> breaths = [], waking = [];
    private Sprite shocked = null!;
    private Snoring snoring = null!;
    private Vector3 home, seat, size;

    internal RopeDormouse(RopeTurns turns, SkippingPig pig) => (this.turns, this.pig) = (turns, pig);

    public override void SetUp()
    {
        FrameSheet looks = Content.LoadDrawing("figures/sef")!;
        (breaths, waking, shocked) = (looks.Row("idle"), looks.Row("uncurl"), looks.Find("curl-0")!);
        (seat, size) = (sleeper.Transform.LocalPosition, sleeper.Transform.LocalScale);
        for (int i = 0; i < turns.Count; i++)
            arms.Add(new Arm(level.scenery.Transform, i == 0 ? paw : tail, i == 0 ? 0.2f : 0.26f, i == 0 ? 26 : 19, "FloorTop"));
        snoring = new Snoring(dormouse, new Vector2(0.5f, 2));
    }

    /// <summary>Only now is the dormouse in its place: on narrow screens it moves closer after <see cref="SetUp"/>.</summary>
    public override void Start()
    {
        home = dormouse.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        RopeTurn turn = turns.Turn(0);
        bool isAwake = !IsCalm && beat is > Startled and < DozesOff or > RopeStory.LastStroke + AwakeBeats;
        sleeper.Sprite = Content.Newest(LookAt(beat, isAwake));
        sleeper.Transform.LocalPosition = seat + (isAwake ? Startle(beat) : Vector3.Zero);
        // The sleeping dormouse breathes in while the rope rises, and out while it falls.
        float swollen = isAwake ? 0 : SwellsBy * (turn.Height + 1) / 2 * (turn.Beats >= 3 ? 1.5f : 0.5f);
        sleeper.Transform.LocalScale = size * new Vector3(1 + swollen / 2, 1 + swollen, 1);
        dormouse.LocalPosition = home + new Vector3(0, pig.Quake, 0);
        foreach (Transform one in wheel) one.LocalEulerDeg = new Vector3(0, 0, -RollDeg * level.camy.Transform.Position.X);
        for (int i = 0; i < arms.Count; i++) Hold(i);
        snoring.Show(beat, isAwake ? 0 : 1);
    }

    /// <summary>The dormouse leaps and trembles at the whistle, and hops for joy when it wakes at the end.</summary>
    private static Vector3 Startle(float beat) => beat < DozesOff
        ? new Vector3(0.03f * MathF.Sin(70 * beat), 0.35f * Motion.Settling(beat - Startled, everyBeats: 99), 0)
        : new Vector3(0, 0.5f * Motion.Settling(beat, everyBeats: 2), 0);

    private Sprite LookAt(float beat, bool isAwake)
    {
        if (isAwake) return beat < DozesOff ? shocked : waking[^1];
        return breaths[Math.Abs((int)MathF.Floor(beat / 2)) % breaths.Count];
    }

    private void Hold(int rope)
    {
        arms[rope].IsShown = rope == 0 || turns.IsThere(rope);
        RopeTurn turn = turns.Turn(rope);
        Vector2 here = dormouse.LocalPosition.xy();
        Vector2 hand = here + dormouse.LocalScale.X * (hands[rope] + HandCircle * new Vector2(0.5f * turn.Depth, turn.Height));
        arms[rope].Reach(here + dormouse.LocalScale.X * shoulders[rope], hand, 0.1f);
        turns.Lefts[rope] = hand;
    }
}
