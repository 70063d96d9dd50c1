namespace Tessaroon;

/// <summary>The tile above the levels of a folder: leads back to the folder itself.</summary>
public sealed class clsExitFolder : ffxPlusBase
{
    public override void StartEffect() => cls.ExitFolder();
}
