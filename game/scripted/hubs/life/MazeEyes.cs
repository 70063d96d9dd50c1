namespace Tessaroon;

/// <summary>Somebody who looks on from the dark of the maze and shuts his eyes when the lamps come near. In the light one sees who it was.</summary>
public sealed class MazeEyes : RoomLife
{
    private const float Near = 2;

    private readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-dust")!;
    public required MazeLight light;
    private SpriteRenderer picture = null!;

    public override void OnCreate() => picture = Get<SpriteRenderer>()!;

    protected override void Live()
    {
        bool isDark = light.Brightness < 1;
        picture.Sprite = drawing.Find(isDark ? "eyes" : "sit");
        picture.Enabled = !isDark || Vector3.Distance(controller.chosenPlanet.Transform.Position, Transform.Position) > Near;
    }
}
