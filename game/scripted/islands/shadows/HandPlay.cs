namespace Tessaroon;

/// <summary>
/// Which hand shadow is on the wall when. Hands rise from below on the beat, and most move with the steps of the planets. With
/// reduced effects or low quality, the bird stays until the end.
/// </summary>
public sealed class HandPlay(Lamplight lamp) : StoryPiece
{
    private const float Below = 10, RiseBeats = 0.5f, ShadowWay = 0.35f, TiringSeconds = 0.7f, Sunk = 1.1f;
    private const float ShortestStroke = 0.25f, LongestStroke = 1;
    private const float Forever = 9999, Begin = -1;
    internal const float LastChord = 136;
    private const int OrdersEach = 8, FirstOrder = 60;

    /// <summary>When two dogs talk to each other, one moves in the first half of each bar, the other in the second.</summary>
    private enum Part { Alone, First, Second }

    /// <param name="From">The beat by which the shadow has risen.</param>
    /// <param name="To">The beat by which it has sunk again.</param>
    private sealed record Scene(HandShape Shape, float From, float To, float X = 0)
    {
        public bool LooksLeft { get; init; }
        public Part Part { get; init; }
        /// <summary>How far it creeps to the right while it is on the wall.</summary>
        public float Way { get; init; }
    }

    private static readonly Scene[] hello =
        [new(HandShape.Hand, -Forever, Begin - RiseBeats, 2.4f), new(HandShape.Hand, -Forever, Begin - RiseBeats, -2.4f) { LooksLeft = true }];

    private static readonly Scene[] play =
    [
        .. hello, new(HandShape.Bird, Begin, 32 - RiseBeats),
        new(HandShape.Dog, 32, 48 - RiseBeats, -1), new(HandShape.Dog, 48, 64 - RiseBeats, -3.9f) { Part = Part.First },
        new(HandShape.Dog, 48, 64 - RiseBeats, 3.1f) { LooksLeft = true, Part = Part.Second },
        new(HandShape.Snail, 64, 80 - RiseBeats, -2.6f) { Way = 5 },
        new(HandShape.Hare, 80, 96 - RiseBeats, -2.4f), new(HandShape.Hare, 88, 96 - RiseBeats, 2.4f) { LooksLeft = true },
        new(HandShape.Bird, 96, 100 - RiseBeats), new(HandShape.Dog, 100, 104 - RiseBeats, -1),
        new(HandShape.Snail, 104, 108 - RiseBeats, -0.6f) { Way = 1.2f }, new(HandShape.Hare, 108, 112 - RiseBeats),
        new(HandShape.Sun, 112, LastChord),
        .. hello.Select(static hand => hand with { From = LastChord + 2 * RiseBeats, To = Forever }),
    ];
    private static readonly Scene[] calmPlay = [.. hello, new(HandShape.Bird, Begin, Forever)];

    /// <summary>The beats between which a large dog is on the wall.</summary>
    internal static readonly (float From, float To)[] Dogs = [(32, 64), (100, 104)];

    [Part] private Transform hands = null!;

    private readonly List<(Scene Scene, HandShadow Shadow)> shadows = [];
    /// <summary>For each tile, how many beats the shadows take to come back to rest after the planets' step.</summary>
    private float[] strokes = [];
    /// <summary>The tile that the planets are on, and the beat on which they reached it.</summary>
    private int tile;
    private float stepBeat = -Forever;
    /// <summary>How far the hands have sunk after a failed run, from 0 to 1.</summary>
    private float tired;

    public override void SetUp()
    {
        strokes = [.. lm.listFloors.Select(StrokeOf)];
        foreach (Scene scene in IsCalm ? calmPlay : play)
            shadows.Add((scene, new HandShadow(hands, scene.Shape.Limbs, FirstOrder + OrdersEach * shadows.Count)));
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat;
        if (controller.currentSeqID != tile) (tile, stepBeat) = (controller.currentSeqID, beat);
        if (HasFailed) tired = MathF.Min(1, tired + Time.Delta / TiringSeconds);
        float struck = Struck(beat);
        foreach ((Scene scene, HandShadow shadow) in shadows)
        {
            float risen = Motion.Share(beat, scene.From - RiseBeats, scene.From) * (1 - Motion.Share(beat, scene.To - RiseBeats, scene.To));
            shadow.Place.Object.SetActive(risen > 0);
            float moved = scene.Shape == HandShape.Hand ? 0.5f + 0.5f * MathF.Sin(beat * MathF.PI) : IsTurnOf(scene, beat) ? struck : 0;
            float crept = scene.Way == 0 ? 0 : scene.Way * Math.Clamp((beat - scene.From) / (scene.To - scene.From), 0, 1);
            shadow.Place.LocalPosition = new Vector3(
                scene.X + crept - ShadowWay * lamp.Swing, scene.Shape.Height + scene.Shape.Hop * moved - Below * (1 - risen) - Sunk * tired, 0);
            shadow.Place.LocalScale = new Vector3(scene.LooksLeft ? -scene.Shape.Size : scene.Shape.Size, scene.Shape.Size, 1);
            shadow.Act(moved);
        }
    }

    private static bool IsTurnOf(Scene scene, float beat) => scene.Part == Part.Alone || scene.Part == Part.First == (beat % 4 < 2);

    /// <summary>How far the shadows are moved: 1 on each step, and back at 0 by the next one.</summary>
    private float Struck(float beat)
    {
        float left = 1 - Math.Clamp((beat - stepBeat) / strokes[tile], 0, 1);
        return left * left * (3 - 2 * left);
    }

    private float StrokeOf(scrFloor tile) =>
        tile.nextfloor is { } next ? Math.Clamp((float)(level.BeatOf(next) - level.BeatOf(tile)), ShortestStroke, LongestStroke) : LongestStroke;
}
