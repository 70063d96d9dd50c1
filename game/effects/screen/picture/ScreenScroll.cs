namespace Tessaroon;

/// <summary>Scrolls the whole picture. What leaves it on one side returns on the other.</summary>
public sealed class ScreenScroll() : ScreenShader("Korvex/ScreenScroll")
{
    private static readonly int offsetXId = Shader.PropertyId("_OffsetX"), offsetYId = Shader.PropertyId("_OffsetY");

    /// <summary>In widths and heights of the picture per second.</summary>
    public Vector2 scrollSpeed;
    public Vector2 scrollOffset;
    /// <summary>Song time up to which the picture has been scrolled.</summary>
    private double scrolledUntil;

    /// <summary>
    /// Whether a run from the middle of the level is still waiting to begin. The picture doesn't scroll meanwhile, however long
    /// the player takes.
    /// </summary>
    private bool IsWaiting => GCS.checkpointNum > 0
        && (QuorBase.controller.currentState < States.Countdown || QuorBase.conductor.songposition_minusi < scrolledUntil);

    public override void OnEnable() => scrollOffset = Vector2.Zero;

    public override void Update()
    {
        if (IsWaiting) return;
        scrollOffset += scrollSpeed * Time.Delta;
        scrolledUntil = QuorBase.conductor.songposition_minusi;
    }

    public void SeekTo(double songTime)
    {
        scrollOffset += scrollSpeed * (float)((songTime - scrolledUntil) / QuorBase.conductor.song.Pitch);
        scrolledUntil = songTime;
    }

    protected override void SetValues(Material material)
    {
        material.SetFloat(offsetXId, scrollOffset.X);
        material.SetFloat(offsetYId, scrollOffset.Y);
    }
}
