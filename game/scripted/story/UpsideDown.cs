namespace Tessaroon;

/// <summary>The levels of April Fools' Day: short levels of the first worlds, shown upside down.</summary>
public sealed class UpsideDown : QuorBase
{
    private ScreenTile screen = null!;

    public override void OnCreate() => screen = controller.camy.Get<ScreenTile>()!;

    /// <summary>Repeated in each frame, because the start of a run resets the screen.</summary>
    public override void Update()
    {
        (screen.tileX, screen.tileY) = (-1, -1);
        screen.Enabled = true;
    }
}
