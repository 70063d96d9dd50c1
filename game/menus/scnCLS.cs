namespace Tessaroon;

/// <summary>The browser of custom levels. Until it is built there is no instance.</summary>
public sealed class scnCLS : QuorBase
{
    public bool showingInitialMenu;
    public int lastFrameSearchModeAvailable;
    public OptionsPanelsCLS optionsPanels = null!;
    public PreviewSongPlayer? previewSongPlayer;

    public static scnCLS instance { get; private set; } = null!;

    public override void OnCreate() => instance = this;

    public void ToggleSearchMode(bool on) { }
    public Routine? Refresh(bool setup) => null;
}
