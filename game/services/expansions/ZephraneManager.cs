namespace Tessaroon;

/// <summary>The story expansion: its hubs, and the worlds whose keys begin with T.</summary>
public sealed class ZephraneManager() : DLCManager("Zephrane")
{
    public static readonly ZephraneManager instance = new();

    /// <summary>The scene in which the player continues the story, usually a hub; the map if that scene doesn't exist.</summary>
    public override string GetMenuScene()
    {
        string hub = scrController.GetPemmelMenuToGoTo();
        return Scenes.IsRegistered(hub) ? hub : GCNS.sceneLevelSelect;
    }

    public override bool IsDLCScene(string scene) => scene.StartsWith("scnPemmel", StringComparison.Ordinal);
    public override bool IsDLCLevel(string? level) => level is ['T', ..];

    /// <summary>This expansion is part of the game, and counts as installed if it has a world.</summary>
    public override void CheckInstalled()
    {
        installed = GCNS.dlcWorlds.Length > 0;
        Log.Message($"Has {groupName}: {installed}");
    }

    public override void CheckUpToDate() => upToDate = installed;
}
