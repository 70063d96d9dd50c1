using System.Collections;

namespace Tessaroon;

/// <summary>
/// An island of the map whose worlds share one portal. Stepping on a world's tile selects the world; an island can also have a
/// tile that switches all of them to speed trials.
/// </summary>
public sealed class LevelSelectIsland : QuorBase
{
    /// <summary>Objects with this in their name keep their colour in speed trials.</summary>
    private const string UntintedNamePart = "DONT";
    private const float FlashAlpha = 0.4f;

    public GCNS.WorldData.IslandType islandType;
    public scrFloor portalFloor = null!;
    /// <summary>
    /// The tile that switches to speed trials, and the one in its place that switches back. Some islands have neither.
    /// </summary>
    public scrFloor? speedTrialToggle, speedTrialToggleOther;
    public bool speedTrial;
    public string? selectedWorld;
    public Dictionary<string, WorldSelectorTile> worldTiles = [], speedTrialTiles = [];

    public override void OnCreate()
    {
        levelSelect.islands[islandType] = this;
        if (portalFloor.dontChangeMySprite) return;
        portalFloor.dontChangeMySprite = true;
        portalFloor.topGlow.Color = Color.Clear;
        if (portalFloor.bottomGlow.Exists()) portalFloor.bottomGlow.Color = Color.Clear;
    }

    public override void Start() => SetSpeedTrial(speedTrial, flash: false);

    /// <summary>Opens the portal to a world, or closes it if the world is null, locked or not on this island.</summary>
    public void SelectWorld(string? world, bool speedTrial)
    {
        foreach (LevelSelectIsland other in levelSelect.islands.Values)
            if (other != this && world != null) other.DeselectWorld();
        if (world == null || !(speedTrial ? speedTrialTiles : worldTiles).TryGetValue(world, out WorldSelectorTile? tile)
            || !tile.Enabled)
        {
            DeselectWorld();
            return;
        }
        scrFlash.Flash(Color.White.WithAlpha(FlashAlpha));
        Open(world, speedTrial);
    }

    /// <summary>
    /// Opens the portal for planets that arrive in front of it, usually from a level. Waits a frame, until the world's window is
    /// ready.
    /// </summary>
    public void OpenPortalOnArrival(string world, bool speedTrial)
    {
        if (!(speedTrial ? speedTrialTiles : worldTiles).TryGetValue(world, out WorldSelectorTile? tile) || !tile.Enabled) return;
        this.speedTrial = speedTrial && speedTrialToggle.Exists();
        StartRoutine(OpenNextFrame());

        IEnumerator OpenNextFrame()
        {
            yield return null;
            UpdateVisibleTiles();
            Open(world, speedTrial);
        }
    }

    private void Open(string world, bool speedTrial)
    {
        selectedWorld = world;
        EnablePortalTo(world, speedTrial);
        foreach ((string key, scrPortal portal) in scrPortal.portals)
            if (QelUtils.IsXtra(key) || QelUtils.IsLyrrixWorld(key)) portal.ExpandPortal(key == world, instant: true);
        TintDecoration(world, speedTrial ? 0.7f : 1);
        UpdateSpeedTrial(world, speedTrial);
    }

    public void DeselectWorld()
    {
        string? previous = selectedWorld;
        selectedWorld = null;
        UpdateSpeedTrial(null, false);
        if (!portalFloor.isportal) return;
        portalFloor.isportal = false;
        portalFloor.CheckPortalSprite();
        portalFloor.arguments = "";
        if (PortalParticles is { } particles) particles.disabled = true;
        if (previous != null && scrPortal.portals.TryGetValue(previous, out scrPortal? portal)) portal.ExpandPortal(
            false, instant: true);
    }

    public void UpdateSpeedTrial(string? world, bool speedTrial)
    {
        foreach ((string key, WorldSelectorTile tile) in speedTrialTiles)
        {
            if (!tile.bestText.Exists()) continue;
            bool isSelected = key == world;
            tile.bestText.Object.SetActive(speedTrialToggle.Exists() ? tile.Enabled : speedTrial && isSelected);
            tile.bestText.UpdateText(!speedTrialToggle.Exists() || isSelected);
        }
    }

    public void SetSpeedTrial(bool speedTrial, bool flash)
    {
        if (!speedTrialToggle.Exists()) return;
        this.speedTrial = speedTrial;
        UpdateVisibleTiles();
        SelectWorld(selectedWorld, speedTrial);
        if (flash) scrFlash.Flash((speedTrial ? new Color(1, 0, 0) : new Color(0, 0, 1)).WithAlpha(FlashAlpha));
    }

    public void ToggleSpeedTrial() => SetSpeedTrial(!speedTrial, flash: true);

    private void UpdateVisibleTiles()
    {
        if (!speedTrialToggle.Exists()) return;
        speedTrialToggle.Object.SetActive(!speedTrial);
        speedTrialToggleOther.OrNull()?.Object.SetActive(speedTrial);
        foreach (WorldSelectorTile tile in worldTiles.Values) tile.Object.SetActive(!speedTrial);
        foreach (WorldSelectorTile tile in speedTrialTiles.Values) tile.Object.SetActive(speedTrial);
    }

    private scrPortalParticles? PortalParticles => portalFloor.Object.GetInChildren<scrPortalParticles>(includeInactive: true);

    private void EnablePortalTo(string world, bool speedTrial)
    {
        portalFloor.isportal = true;
        portalFloor.CheckPortalSprite();
        portalFloor.levelnumber = speedTrial ? Portal.GoToLevelSpeedTrial : Portal.GoToWorldBossIfReached;
        portalFloor.arguments = speedTrial ? world + "-X" : world;
        if (PortalParticles is { } particles) (particles.speedTrial, particles.disabled) = (speedTrial, false);
    }

    private void TintDecoration(string world, float shade)
    {
        if (scrPortal.portals.GetValueOrDefault(world)?.xtraDecoration.OrNull() is not { } decoration) return;
        var tint = new Color(1, shade, shade);
        if (!Name.Contains(UntintedNamePart, StringComparison.Ordinal)) decoration.Color = tint;
        foreach (SpriteRenderer part in decoration.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true))
            if (!part.Name.Contains(UntintedNamePart, StringComparison.Ordinal)) part.Color = tint;
    }
}
