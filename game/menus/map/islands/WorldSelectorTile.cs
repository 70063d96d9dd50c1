using System.Collections;

namespace Tessaroon;

/// <summary>A tile of an island that selects a world or its speed trial. It is disabled while that is locked.</summary>
public sealed class WorldSelectorTile : ffxPlusBase
{
    private static readonly Color trialColor = new(1, 0, 0);

    public string world = "";
    public bool speedTrial;
    public Sprite? levelIcon;
    public LevelSelectIsland island = null!;
    public scrBestMultiplierText? bestText;
    public string worldToRequireClearing = "";
    public WorldClearType worldClearType;
    public float speedTrialCompletionRequirement;

    public override void OnCreate()
    {
        base.OnCreate();
        (speedTrial ? island.speedTrialTiles : island.worldTiles).TryAdd(world, this);
        if ((speedTrial && !IsComplete(world)) || !IsRequirementMet()) Enabled = false;
    }

    public override void OnEnable() => StartRoutine(ShowIcon());

    public override void StartEffect() => island.SelectWorld(world, speedTrial);

    private static bool IsComplete(string world) => Persistence.IsWorldComplete(worldData[world].index, ignoreFools: false);

    private bool IsRequirementMet() => worldToRequireClearing.Length == 0 || (worldClearType == WorldClearType.NormalClear
        ? IsComplete(worldToRequireClearing)
        : Persistence.GetBestSpeedMultiplier(worldData[worldToRequireClearing].index) >= speedTrialCompletionRequirement);

    /// <summary>Waits a frame, because the tile sets its usual icon first.</summary>
    private IEnumerator ShowIcon()
    {
        yield return null;
        if (!Enabled) yield break;
        floor.SetIconSprite(levelIcon);
        if (speedTrial) floor.SetIconColor(trialColor);
    }
}
