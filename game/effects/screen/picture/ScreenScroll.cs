namespace Tessaroon;

/// <summary>Moves the whole picture; what leaves on one side comes back on the other.</summary>
public sealed class ScreenScroll() : ScreenShader("Korvex/ScreenScroll")
{
    private static readonly int offsetX = Shader.PropertyId("_OffsetX"), offsetY = Shader.PropertyId("_OffsetY");

    /// <summary>In widths and heights of the picture, for a second.</summary>
    public Vector2 scrollSpeed;
    public Vector2 scrollOffset;
    /// <summary>The moment of the song up to which it has moved.</summary>
    private double soughtTo;

    /// <summary>A run from the middle begins with the picture as playing up to there leaves it, however long the player waits.</summary>
    private bool IsWaiting => GCS.checkpointNum > 0
        && (QuorBase.controller.currentState < States.Countdown || QuorBase.conductor.songposition_minusi < soughtTo);

    public override void OnEnable() => scrollOffset = Vector2.Zero;

    public override void Update()
    {
        if (IsWaiting) return;
        scrollOffset += scrollSpeed * Time.Delta;
        soughtTo = QuorBase.conductor.songposition_minusi;
    }

    public void SeekTo(double songTime)
    {
        scrollOffset += scrollSpeed * (float)((songTime - soughtTo) / QuorBase.conductor.song.Pitch);
        soughtTo = songTime;
    }

    protected override void SetValues(Material material)
    {
        material.SetFloat(offsetX, scrollOffset.X);
        material.SetFloat(offsetY, scrollOffset.Y);
    }
}
