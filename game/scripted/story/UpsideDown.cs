namespace Tessaroon;

/// <summary>April's levels: short ones of the first worlds, of which the whole picture stands on its head.</summary>
public sealed class UpsideDown : QuorBase
{
    private ScreenTile screen = null!;

    public override void OnCreate() => screen = controller.camy.Get<ScreenTile>()!;

    /// <summary>The start of a run sets the screen right again.</summary>
    public override void Update()
    {
        (screen.tileX, screen.tileY) = (-1, -1);
        screen.Enabled = true;
    }
}
