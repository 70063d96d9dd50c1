/*
 * Animates the hare and its arms from the state of the ropes and the beats in RopeStory. SetUp
 * builds the figure as a chain, with the ears on the head and the head and trunk on the body, so
 * that a lean of the hare carries them all; the arms belong to the scenery instead. Each Update
 * places the hare first, then its face, head and ears, and the arms last, because they start from
 * its new position. The hands' positions go back to the shared RopeTurns as the right ends of the
 * ropes. Two blends, one for the swing and one for the fall, fade the movements in and out.
 */
namespace Tessaroon;

/// <summary>
/// The hare at the right end of the rope, who does the work of two: it runs ahead of the planets, whistles its friend awake, is
/// swung around by the fast rope, turns one rope in threes and another in fours, and falls asleep at the end. With reduced
/// effects or low quality it only runs, turns one rope and falls asleep at the end.
/// </summary>
public sealed class RopeHare : StoryPiece
{
    private const float Scale = 1.08f, HandCircleRadius = 0.38f, LeanDeg = 5, EarDeg = 13, EarSwingDeg = 20, StepLength = 0.9f;
    private const float SwingHeight = 1.3f, SwingDistance = 0.5f, SwingDeg = 34, FallBeats = 1.5f, FallHeight = 1.5f;
    private static readonly Color furColor = Color.Hex("ecd0ab");
    private static readonly Vector2 shoulderOffset = new(-0.25f, 1.15f), neckOffset = new(0, 1.5f), earOffset = new(0.2f, 0.78f);
    /// <summary>
    /// One entry for each rope, measured from the hare's position before its scale is applied. A
    /// further rope would need an entry here.
    /// </summary>
    private static readonly Vector2[] handOffsets = [new(-1.3f, 1.75f), new(-0.95f, 2.4f)];

    /// <summary>Where the hare lies at the end: below the path, where there is some room.</summary>
    private static readonly Vector3 sleepPosition = new(3.2f, -2.9f, 0);
    private static readonly Vector2 sleepingHandOffset = new(0.3f, -0.35f);

    [Part] private Transform hare = null!;

    private readonly RopeTurns turns;
    private readonly SkippingPig pig;
    private readonly List<Arm> arms = [];
    private readonly Transform[] ears = new Transform[2];
    private readonly Dictionary<string, Sprite> faces = [];
    private Transform body = null!;
    private SpriteRenderer trunk = null!, head = null!;
    private Sprite[] stepFrames = [];
    private Vector3 startPosition;
    private Snoring snoring = null!;

    internal RopeHare(RopeTurns turns, SkippingPig pig) => (this.turns, this.pig) = (turns, pig);

    public override void SetUp()
    {
        FrameSheet sheet = Content.LoadDrawing("figures/skipping")!;
        stepFrames = [sheet.Find("hare-0")!, sheet.Find("hare-1")!];
        foreach (string face in (string[])["merry", "waits", "blows", "strains", "spooked", "dizzy", "asleep"]) faces[face] = sheet.Find(face)!;
        body = WorldParts.Holder(hare, "Body", Vector2.Zero).Transform;
        body.LocalScale = new Vector3(Scale);
        trunk = WorldParts.Picture(body, "Trunk", stepFrames[0], 22, "Bg");
        head = WorldParts.Picture(body, "Head", faces["merry"], 24, "Bg");
        head.Transform.LocalPosition = new Vector3(neckOffset, 0);
        for (int i = 0; i < ears.Length; i++)
        {
            ears[i] = WorldParts.Picture(head.Transform, "Ear", sheet.Find("ear"), 23, "Bg").Transform;
            ears[i].LocalPosition = new Vector3(i == 0 ? -earOffset.X : earOffset.X, earOffset.Y, 0);
        }
        // The first rope's arm has order 26, in front of trunk (22) and head (24); the other has
        // 20 and passes behind them.
        for (int i = 0; i < turns.RopeCount; i++) arms.Add(new Arm(level.scenery.Transform, furColor, 0.24f, i == 0 ? 26 : 20));
        snoring = new Snoring(level.scenery.Transform, new Vector2(sleepPosition.X + 1.9f, sleepPosition.Y + 0.7f));
    }

    /// <summary>Only now is the hare in its place: on narrow screens it moves closer after <see cref="SetUp"/>.</summary>
    public override void Start()
    {
        // Update sets the position anew from this value each time, so swings and jumps don't add
        // up.
        startPosition = hare.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        RopeTurn turn = turns.TurnOf(0);
        // Rises from 0 to 1 in the first two beats of the fast turns and returns to 0 in their
        // last two, so that the hare neither leaves the ground nor lands with a jerk.
        float swingStrength = IsMotionReduced ? 0
            : Motion.SmoothStep(beat, RopeStory.FastTurnsBeat, RopeStory.FastTurnsBeat + 2)
            - Motion.SmoothStep(beat, RopeStory.FastTurnsEndBeat - 2, RopeStory.FastTurnsEndBeat);
        // Runs from 1 to 2.5 beats after the last stroke. The face "asleep" begins at the same
        // beat as the fall.
        float fallProgress = Motion.SmoothStep(beat, RopeStory.LastStrokeBeat + 1, RopeStory.LastStrokeBeat + 1 + FallBeats);
        // Adding 1 and halving turns a height from -1 to 1 into 0 to 1, so the rope only lifts the
        // hare, by up to 1.3 units, and never pushes it below its start.
        Vector3 swingOffset = swingStrength * new Vector3(SwingDistance * turn.Depth, SwingHeight * (turn.Height + 1) / 2, 0);
        // The product 4 * p * (1 - p) is 0 at both ends and 1 in the middle, which makes the fall
        // an arc with a hop of 1.5 units.
        Vector3 jumpOffset = new(0, pig.LandingBumpHeight + FallHeight * 4 * fallProgress * (1 - fallProgress), 0);
        hare.LocalPosition = Vector3.Lerp(startPosition + swingOffset, sleepPosition, fallProgress) + jumpOffset;
        // The lean grows from 5 to 34 degrees with the swing. The fall fades it out while turning
        // the hare to -84 degrees, nearly flat.
        hare.LocalEulerDeg = new Vector3(0, 0,
            (LeanDeg + (SwingDeg - LeanDeg) * swingStrength) * turn.Depth * (1 - fallProgress) - 84 * fallProgress);
        // The step changes every 0.9 units that the camera moves: 2.0 gives step 2 and the first
        // frame, 2.8 gives step 3 and the second. With the bit mask, negative steps also give a
        // valid index, which a remainder would not.
        trunk.Sprite = stepFrames[(int)MathF.Floor(level.camy.Transform.Position.X / StepLength) & 1];
        head.Sprite = faces[HasRunFailed ? "spooked" : IsMotionReduced && fallProgress == 0 ? "merry" : FaceAt(beat)];
        head.Transform.LocalEulerDeg = new Vector3(0, 0, HeadDeg(beat));
        for (int i = 0; i < ears.Length; i++)
        {
            // The swing lags a fifth of a turn behind the rope and moves both ears the same way,
            // while the side spreads them apart.
            float side = i == 0 ? 1 : -1, swing = MathF.Sin(2 * MathF.PI * (turn.Phase - 0.2f));
            ears[i].LocalEulerDeg = new Vector3(0, 0, (side * EarDeg + EarSwingDeg * swing) * (1 - fallProgress) + side * 70 * fallProgress);
        }
        for (int i = 0; i < arms.Count; i++) UpdateArm(i, fallProgress);
        // The snoring fades in during the beat after the hare has come to rest.
        snoring.Show(beat, Motion.SmoothStep(beat, RopeStory.LastStrokeBeat + 1 + FallBeats, RopeStory.LastStrokeBeat + 2 + FallBeats));
    }

    /// <summary>
    /// Must run after the hare has been moved and turned, since hand and shoulder both depend on
    /// that.
    /// </summary>
    private void UpdateArm(int rope, float fallProgress)
    {
        arms[rope].IsShown = rope == 0 || turns.IsActive(rope);
        RopeTurn turn = turns.TurnOf(rope);
        Vector2 hand = handOffsets[rope] + HandCircleRadius * new Vector2(0.5f * turn.Depth, turn.Height);
        // Scaled and moved with the hare but not turned with it, so that the hand's circle stays
        // upright while the body leans.
        Vector2 handPosition = Vector2.Lerp(hand, sleepingHandOffset, fallProgress) * hare.LocalScale.X + hare.LocalPosition.xy();
        // The shoulder does turn with the body, so it goes through world coordinates into those of
        // the scenery, where the arm is drawn.
        arms[rope].Stretch(level.scenery.Transform.ToLocal(body.ToWorld(new Vector3(shoulderOffset, 0))).xy(), handPosition, 0.15f);
        turns.RightHands[rope] = handPosition;
    }

    /// <summary>
    /// The first matching limit wins, so the beats must stay in ascending order. Each name must
    /// also be in the list that SetUp loads, or the lookup in faces throws.
    /// </summary>
    private static string FaceAt(float beat) => beat switch
    {
        < RopeStory.SnoreBeat + 2 => "merry",
        < RopeStory.WhistleBeat => "waits",
        < RopeStory.FastTurnsBeat => "blows",
        < RopeStory.FastTurnsEndBeat - 1 => "strains",
        < RopeStory.PigLandsBeat + 4 => "spooked",
        < RopeStory.GhostRisesBeat => "merry",
        < RopeStory.GhostRisesBeat + 12 => "spooked",
        < RopeStory.FoursStartBeat => "merry",
        < RopeStory.BothRopesBeat => "waits",
        < RopeStory.BothRopesBeat + 12 => "strains",
        < RopeStory.LastStrokeBeat + 1 => "dizzy",
        _ => "asleep",
    };

    /// <summary>The head shakes while the hare whistles, and rolls when two ropes make it dizzy.</summary>
    private float HeadDeg(float beat) => IsMotionReduced ? 0 : beat switch
    {
        > RopeStory.WhistleBeat and < RopeStory.FastTurnsBeat => 5 * MathF.Sin(40 * beat),
        > RopeStory.BothRopesBeat + 12 and < RopeStory.LastStrokeBeat => 14 * MathF.Sin(MathF.PI * beat / 1.5f),
        _ => 0,
    };
}
