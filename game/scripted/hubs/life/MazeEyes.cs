namespace Tessaroon;

/// <summary>
/// Eyes that watch from the dark maze and shut when planets come near. When it gets light, they turn out to be balls of dust.
/// </summary>
public sealed class MazeEyes : RoomAnimation
{
    private const float ShutDistance = 2;

    private readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-dust")!;
    public required MazeLight light;
    private SpriteRenderer picture = null!;

    public override void OnCreate() => picture = Get<SpriteRenderer>()!;

    protected override void Animate()
    {
        bool isDark = light.RoomBrightness < 1;
        picture.Sprite = drawing.Find(isDark ? "eyes" : "sit");
        picture.Enabled = !isDark || Vector3.Distance(controller.chosenPlanet.Transform.Position, Transform.Position) > ShutDistance;
    }
}
