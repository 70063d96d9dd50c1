namespace Tessaroon;

/// <summary>The second expansion: the worlds whose keys end in EX and do not belong to the story.</summary>
public sealed class OxmireDLCManager() : DLCManager("Team Oxmire")
{
    public static readonly OxmireDLCManager instance = new();

    public override string GetMenuScene() => GCNS.sceneOxmireMenu;
    public override bool IsDLCScene(string scene) => scene.Contains("oxmire", StringComparison.OrdinalIgnoreCase);
    public override bool IsDLCLevel(string? level) => level is [not 'T', ..] && level.EndsWith("EX", StringComparison.Ordinal);
}
