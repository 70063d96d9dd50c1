namespace Tessaroon;

/// <summary>The bar above the level: file, play controls, difficulty, speed, path lock, mascot.</summary>
public sealed class EditorTopBar : QuorBase
{
    /// <summary>File name and play buttons follow the editor's state.</summary>
    public void Refresh() { }
    /// <summary>While a level plays, what would change it cannot be clicked.</summary>
    public void SetChangeable(bool changeable) { }
    /// <summary>A switch of play was turned: shows it and sounds.</summary>
    public void ShowSwitch(bool isOn) { }
    /// <summary>The speed of play, while Control is held.</summary>
    public void ShowSpeed(bool isShown) { }
    public void MoreSpeed() { }
    public void LessSpeed() { }
}
