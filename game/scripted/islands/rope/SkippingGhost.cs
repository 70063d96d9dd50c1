namespace Tessaroon;

/// <summary>A ghost in the rope. It does not jump: the rope goes through it, and it is rather proud of that.</summary>
public sealed class SkippingGhost : StoryPiece
{
    private const float RiseBeats = 3, Sunk = -1.2f, Sway = 0.12f;

    [Part] private Transform ghost = null!;
    [Part] private SpriteRenderer ghostLook = null!;

    private Vector3 home;

    public override void SetUp()
    {
        home = ghost.LocalPosition;
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat, risen = IsCalm ? 0 : Motion.Share(beat, RopeStory.GhostRises - RiseBeats, RopeStory.GhostRises);
        float height = Sunk * (1 - risen) + Sway * MathF.Sin(MathF.PI * beat / 3);
        ghost.LocalPosition = home + new Vector3(Sway * MathF.Sin(MathF.PI * beat / 4), height, 0);
        ghostLook.Color = Color.White.WithAlpha(0.86f * risen);
    }
}
