namespace Tessaroon;

/// <summary>
/// Which hand shadow is on the wall when. Hands rise from below on the beat, and most move with the steps of the planets. With
/// reduced effects or low quality, the bird stays until the end.
/// </summary>
public sealed class HandPlay(Lamplight lamp) : StoryPiece
{
    private const float HiddenDepth = 10, RiseBeats = 0.5f, ShadowShift = 0.35f, SinkSeconds = 0.7f, SinkDepth = 1.1f;
    private const float MinMoveBeats = 0.25f, MaxMoveBeats = 1;
    private const float Forever = 9999, StartBeat = -1;
    internal const float LastChordBeat = 136;
    private const int OrdersPerShadow = 8, FirstOrder = 60;

    /// <summary>When two dogs talk to each other, one moves in the first half of each bar, the other in the second.</summary>
    private enum Part { Alone, First, Second }

    /// <param name="RisenBeat">The beat by which the shadow has risen.</param>
    /// <param name="SunkBeat">The beat by which it has sunk again.</param>
    private sealed record Scene(HandShape Shape, float RisenBeat, float SunkBeat, float X = 0)
    {
        public bool FacesLeft { get; init; }
        public Part Part { get; init; }
        /// <summary>How far it creeps to the right while it is on the wall.</summary>
        public float CreepDistance { get; init; }
    }

    private static readonly Scene[] greetingScenes =
    [
        new(HandShape.Hand, -Forever, StartBeat - RiseBeats, 2.4f), new(HandShape.Hand, -Forever, StartBeat - RiseBeats, -2.4f) { FacesLeft = true },
    ];

    private static readonly Scene[] scenes =
    [
        .. greetingScenes, new(HandShape.Bird, StartBeat, 32 - RiseBeats),
        new(HandShape.Dog, 32, 48 - RiseBeats, -1), new(HandShape.Dog, 48, 64 - RiseBeats, -3.9f) { Part = Part.First },
        new(HandShape.Dog, 48, 64 - RiseBeats, 3.1f) { FacesLeft = true, Part = Part.Second },
        new(HandShape.Snail, 64, 80 - RiseBeats, -2.6f) { CreepDistance = 5 },
        new(HandShape.Hare, 80, 96 - RiseBeats, -2.4f), new(HandShape.Hare, 88, 96 - RiseBeats, 2.4f) { FacesLeft = true },
        new(HandShape.Bird, 96, 100 - RiseBeats), new(HandShape.Dog, 100, 104 - RiseBeats, -1),
        new(HandShape.Snail, 104, 108 - RiseBeats, -0.6f) { CreepDistance = 1.2f }, new(HandShape.Hare, 108, 112 - RiseBeats),
        new(HandShape.Sun, 112, LastChordBeat),
        .. greetingScenes.Select(static hand => hand with { RisenBeat = LastChordBeat + 2 * RiseBeats, SunkBeat = Forever }),
    ];
    private static readonly Scene[] reducedScenes = [.. greetingScenes, new(HandShape.Bird, StartBeat, Forever)];

    /// <summary>The beats between which a large dog is on the wall.</summary>
    internal static readonly (float RisenBeat, float SunkBeat)[] DogBeats = [(32, 64), (100, 104)];

    [Part] private Transform hands = null!;

    private readonly List<(Scene Scene, HandShadow Shadow)> shadows = [];
    /// <summary>For each tile, how many beats the shadows take to come back to rest after the planets' step.</summary>
    private float[] moveBeats = [];
    /// <summary>The tile that the planets are on, and the beat on which they reached it.</summary>
    private int currentTile;
    private float stepBeat = -Forever;
    /// <summary>How far the hands have sunk after a failed run, from 0 to 1.</summary>
    private float sinkProgress;

    public override void SetUp()
    {
        moveBeats = [.. lm.listFloors.Select(MoveBeatsOf)];
        foreach (Scene scene in IsMotionReduced ? reducedScenes : scenes)
            shadows.Add((scene, new HandShadow(hands, scene.Shape.Limbs, FirstOrder + OrdersPerShadow * shadows.Count)));
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat;
        if (controller.currentSeqID != currentTile) (currentTile, stepBeat) = (controller.currentSeqID, beat);
        if (HasRunFailed) sinkProgress = MathF.Min(1, sinkProgress + Time.Delta / SinkSeconds);
        float movement = MovementAt(beat);
        foreach ((Scene scene, HandShadow shadow) in shadows)
        {
            float risen = Motion.SmoothStep(beat, scene.RisenBeat - RiseBeats, scene.RisenBeat)
                * (1 - Motion.SmoothStep(beat, scene.SunkBeat - RiseBeats, scene.SunkBeat));
            shadow.Root.Object.SetActive(risen > 0);
            float moved = scene.Shape == HandShape.Hand ? 0.5f + 0.5f * MathF.Sin(beat * MathF.PI) : CanMove(scene, beat) ? movement : 0;
            float crept = scene.CreepDistance == 0 ? 0
                : scene.CreepDistance * Math.Clamp((beat - scene.RisenBeat) / (scene.SunkBeat - scene.RisenBeat), 0, 1);
            shadow.Root.LocalPosition = new Vector3(
                scene.X + crept - ShadowShift * lamp.SwingPosition,
                scene.Shape.PositionY + scene.Shape.HopHeight * moved - HiddenDepth * (1 - risen) - SinkDepth * sinkProgress, 0);
            shadow.Root.LocalScale = new Vector3(scene.FacesLeft ? -scene.Shape.Scale : scene.Shape.Scale, scene.Shape.Scale, 1);
            shadow.SwingLimbs(moved);
        }
    }

    private static bool CanMove(Scene scene, float beat) => scene.Part == Part.Alone || scene.Part == Part.First == (beat % 4 < 2);

    /// <summary>How far the shadows are moved: 1 on each step, and back at 0 by the next one.</summary>
    private float MovementAt(float beat)
    {
        float remaining = 1 - Math.Clamp((beat - stepBeat) / moveBeats[currentTile], 0, 1);
        return remaining * remaining * (3 - 2 * remaining);
    }

    private float MoveBeatsOf(scrFloor tile) =>
        tile.nextfloor is { } next ? Math.Clamp((float)(level.BeatOf(next) - level.BeatOf(tile)), MinMoveBeats, MaxMoveBeats) : MaxMoveBeats;
}
