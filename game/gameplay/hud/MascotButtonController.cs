namespace Tessaroon;

/// <summary>Two buttons for testing levels: auto-play on and off, and a jump to the end.</summary>
public sealed class MascotButtonController : QuorBase
{
    public Button button = null!;
    public Button beatLevelButton = null!;

    public void ToggleAuto() => QelC.auto = !QelC.auto;
    public void BeatLevel() { } // declared only
}
