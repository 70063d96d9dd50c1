namespace Tessaroon;

/// <summary>
/// The hare at the right end of the rope, who does the work of two: it runs ahead of the planets, whistles its friend awake, is
/// swung around by the fast rope, turns one rope in threes and another in fours, and falls asleep at the end. With reduced
/// effects or low quality it only runs, turns one rope and falls asleep at the end.
/// </summary>
public sealed class RopeHare : StoryPiece
{
    private const float Size = 1.08f, HandCircle = 0.38f, LeanDeg = 5, EarDeg = 13, EarSwingDeg = 20, StepLength = 0.9f;
    private const float LiftedBy = 1.3f, SwungBy = 0.5f, SwungDeg = 34, FallBeats = 1.5f, FallHeight = 1.5f;
    private static readonly Color fur = Color.Hex("ecd0ab");
    private static readonly Vector2 shoulder = new(-0.25f, 1.15f), neck = new(0, 1.5f), earAt = new(0.2f, 0.78f);
    private static readonly Vector2[] hands = [new(-1.3f, 1.75f), new(-0.95f, 2.4f)];

    /// <summary>Where the hare lies at the end: below the path, where there is some room.</summary>
    private static readonly Vector3 bed = new(3.2f, -2.9f, 0);
    private static readonly Vector2 lyingHand = new(0.3f, -0.35f);

    [Part] private Transform hare = null!;

    private readonly RopeTurns turns;
    private readonly SkippingPig pig;
    private readonly List<Arm> arms = [];
    private readonly Transform[] ears = new Transform[2];
    private readonly Dictionary<string, Sprite> faces = [];
    private Transform body = null!;
    private SpriteRenderer trunk = null!, head = null!;
    private Sprite[] steps = [];
    private Vector3 home;
    private Snoring snoring = null!;

    internal RopeHare(RopeTurns turns, SkippingPig pig) => (this.turns, this.pig) = (turns, pig);

    public override void SetUp()
    {
        FrameSheet looks = Content.LoadDrawing("figures/skipping")!;
        steps = [looks.Find("hare-0")!, looks.Find("hare-1")!];
        foreach (string face in (string[])["merry", "waits", "blows", "strains", "spooked", "dizzy", "asleep"]) faces[face] = looks.Find(face)!;
        body = WorldParts.Holder(hare, "Body", Vector2.Zero).Transform;
        body.LocalScale = new Vector3(Size);
        trunk = WorldParts.Picture(body, "Trunk", steps[0], 22, "Bg");
        head = WorldParts.Picture(body, "Head", faces["merry"], 24, "Bg");
        head.Transform.LocalPosition = new Vector3(neck, 0);
        for (int i = 0; i < ears.Length; i++)
        {
            ears[i] = WorldParts.Picture(head.Transform, "Ear", looks.Find("ear"), 23, "Bg").Transform;
            ears[i].LocalPosition = new Vector3(i == 0 ? -earAt.X : earAt.X, earAt.Y, 0);
        }
        for (int i = 0; i < turns.Count; i++) arms.Add(new Arm(level.scenery.Transform, fur, 0.24f, i == 0 ? 26 : 20));
        snoring = new Snoring(level.scenery.Transform, new Vector2(bed.X + 1.9f, bed.Y + 0.7f));
    }

    /// <summary>Only now is the hare in its place: on narrow screens it moves closer after <see cref="SetUp"/>.</summary>
    public override void Start()
    {
        home = hare.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        RopeTurn turn = turns.Turn(0);
        float pepper = IsCalm ? 0
            : Motion.Share(beat, RopeStory.Pepper, RopeStory.Pepper + 2) - Motion.Share(beat, RopeStory.CalmAgain - 2, RopeStory.CalmAgain);
        float fallen = Motion.Share(beat, RopeStory.LastStroke + 1, RopeStory.LastStroke + 1 + FallBeats);
        Vector3 swung = pepper * new Vector3(SwungBy * turn.Depth, LiftedBy * (turn.Height + 1) / 2, 0);
        Vector3 thrownUp = new(0, pig.Quake + FallHeight * 4 * fallen * (1 - fallen), 0);
        hare.LocalPosition = Vector3.Lerp(home + swung, bed, fallen) + thrownUp;
        hare.LocalEulerDeg = new Vector3(0, 0, (LeanDeg + (SwungDeg - LeanDeg) * pepper) * turn.Depth * (1 - fallen) - 84 * fallen);
        trunk.Sprite = Content.Newest(steps[(int)MathF.Floor(level.camy.Transform.Position.X / StepLength) & 1]);
        head.Sprite = Content.Newest(faces[HasFailed ? "spooked" : IsCalm && fallen == 0 ? "merry" : FaceAt(beat)]);
        head.Transform.LocalEulerDeg = new Vector3(0, 0, HeadDeg(beat));
        for (int i = 0; i < ears.Length; i++)
        {
            float side = i == 0 ? 1 : -1, swing = MathF.Sin(2 * MathF.PI * (turn.Share - 0.2f));
            ears[i].LocalEulerDeg = new Vector3(0, 0, (side * EarDeg + EarSwingDeg * swing) * (1 - fallen) + side * 70 * fallen);
        }
        for (int i = 0; i < arms.Count; i++) Hold(i, fallen);
        snoring.Show(beat, Motion.Share(beat, RopeStory.LastStroke + 1 + FallBeats, RopeStory.LastStroke + 2 + FallBeats));
    }

    private void Hold(int rope, float fallen)
    {
        arms[rope].IsShown = rope == 0 || turns.IsThere(rope);
        RopeTurn turn = turns.Turn(rope);
        Vector2 hand = hands[rope] + HandCircle * new Vector2(0.5f * turn.Depth, turn.Height);
        Vector2 place = Vector2.Lerp(hand, lyingHand, fallen) * hare.LocalScale.X + hare.LocalPosition.xy();
        arms[rope].Reach(level.scenery.Transform.ToLocal(body.ToWorld(new Vector3(shoulder, 0))).xy(), place, 0.15f);
        turns.Rights[rope] = place;
    }

    private static string FaceAt(float beat) => beat switch
    {
        < RopeStory.Snores + 2 => "merry",
        < RopeStory.Whistle => "waits",
        < RopeStory.Pepper => "blows",
        < RopeStory.CalmAgain - 1 => "strains",
        < RopeStory.PigLands + 4 => "spooked",
        < RopeStory.GhostRises => "merry",
        < RopeStory.GhostRises + 12 => "spooked",
        < RopeStory.Fours => "merry",
        < RopeStory.Both => "waits",
        < RopeStory.Both + 12 => "strains",
        < RopeStory.LastStroke + 1 => "dizzy",
        _ => "asleep",
    };

    /// <summary>The head shakes while the hare whistles, and rolls when two ropes make it dizzy.</summary>
    private float HeadDeg(float beat) => IsCalm ? 0 : beat switch
    {
        > RopeStory.Whistle and < RopeStory.Pepper => 5 * MathF.Sin(40 * beat),
        > RopeStory.Both + 12 and < RopeStory.LastStroke => 14 * MathF.Sin(MathF.PI * beat / 1.5f),
        _ => 0,
    };
}
