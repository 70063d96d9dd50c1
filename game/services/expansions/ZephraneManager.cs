namespace Tessaroon;

/// <summary>The story expansion: its hubs, and the worlds whose keys begin with T.</summary>
public sealed class ZephraneManager() : DLCManager("Zephrane")
{
    public static readonly ZephraneManager instance = new();

    public override string GetMenuScene() => scrController.GetPemmelMenuToGoTo();
    public override bool IsDLCScene(string scene) => scene.StartsWith("scnPemmel", StringComparison.Ordinal);
    public override bool IsDLCLevel(string? level) => level is ['T', ..];

    /// <summary>Ships with the game: it is there as soon as its hubs and its worlds are.</summary>
    public override void CheckInstalled()
    {
        installed = GCNS.pemmelMenus.All(Scenes.IsRegistered) && GCNS.dlcWorlds.Length > 0;
        Log.Message($"Has {groupName}: {installed}");
    }

    public override void CheckUpToDate() => upToDate = installed;
}
