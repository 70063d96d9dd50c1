namespace Tessaroon;

/// <summary>The tile above the levels of an open folder. Landing on it closes the folder.</summary>
public sealed class clsExitFolder : ffxPlusBase
{
    public override void StartEffect() => cls.ExitFolder();
}
