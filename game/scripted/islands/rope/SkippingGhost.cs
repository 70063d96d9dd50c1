namespace Tessaroon;

/// <summary>A ghost in the rope. It does not jump: the rope goes through it, and it is rather proud of that.</summary>
public sealed class SkippingGhost : StoryPiece
{
    private const float RiseBeats = 3, HiddenOffsetY = -1.2f, SwayDistance = 0.12f;

    [Part] private Transform ghost = null!;
    [Part] private SpriteRenderer ghostLook = null!;

    private Vector3 startPosition;

    public override void SetUp()
    {
        startPosition = ghost.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat, riseProgress = IsMotionReduced ? 0
            : Motion.SmoothStep(beat, RopeStory.GhostRisesBeat - RiseBeats, RopeStory.GhostRisesBeat);
        float height = HiddenOffsetY * (1 - riseProgress) + SwayDistance * MathF.Sin(MathF.PI * beat / 3);
        ghost.LocalPosition = startPosition + new Vector3(SwayDistance * MathF.Sin(MathF.PI * beat / 4), height, 0);
        ghostLook.Color = Color.White.WithAlpha(0.86f * riseProgress);
    }
}
