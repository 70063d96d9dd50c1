namespace Tessaroon;

/// <summary>The portal of a world. A tap usually opens the row of its levels.</summary>
public sealed class MobileMenuPortalScreen : MobileMenuScreen
{
    private const float UnselectedAlpha = 0.2f;

    public scrPortal portal = null!;
    public string world = "";
    public string[]? unlockConditions;
    public bool crown;

    /// <summary>Worlds of the story that don't exist yet are shown locked, as in its hubs.</summary>
    public override bool IsInRelease => !Data.doNotBuild || Data.isPemmel;

    private GCNS.WorldData Data => worldData[world];

    public override void Decode(Dictionary<string, object?> entry)
    {
        base.Decode(entry);
        world = entry.GetRequired<string>("world");
        if (!worldData.ContainsKey(world)) throw new FormatException($"The menu's map has a portal to no world, \"{world}\"");
        crown = entry.GetOptional("crown", false);
        unlockConditions = entry.GetTexts("unlockedIf");
    }

    public override float GetWidth() => base.GetWidth() / 2;

    public override void Instantiate()
    {
        base.Instantiate();
        portal = PhonePortalTemplate.Make(world, crown);
        transform = portal.Transform.Parent;
        Select(false, true);
    }

    public override void Select(bool select, bool instant)
    {
        portal.FadePortal(select ? 1 : UnselectedAlpha, instant);
        portal.FadeCredits(select ? 1 : 0, instant);
        portal.ShowStats(select, instant);
    }

    public override string GetDescription()
    {
        if (portal.locked) return QelString.Get("levelSelect.locked");
        if (GCS.FOOL_JOKER) return QelString.Get(world + "-X.title");
        return world == "T4" && !Persistence.IsWorldComplete(world) ? "???" : QelString.Get($"world{world}.description");
    }

    /// <summary>
    /// Locks or unlocks the portal. A world that was started stays open even if its conditions aren't met. In speed trial mode,
    /// only completed worlds are open.
    /// </summary>
    public void CheckLocked(bool speedTrial)
    {
        int index = Data.index;
        bool isComplete = Persistence.IsWorldComplete(index);
        bool isStarted = Persistence.GetLevelTutorialProgress(index) > 0 || Persistence.GetPercentCompletion(index) > 0;
        bool isOpen = isComplete || isStarted || MobileMenuMap.EvaluateConditions(unlockConditions);
        portal.LockWorld(!isOpen || (speedTrial && !isComplete) || portal.medalLocked || Data.doNotBuild, speedTrial);
        portal.sign.UpdateWorldName(world, speedTrial);
    }
}
