namespace Tessaroon;

/// <summary>The sign of a portal: the world's name, and a light for each of its goals that the player has reached.</summary>
public sealed class PortalSign : QuorBase
{
    public SpriteRenderer sign = null!;
    public Text worldName = null!;
    public SceneObject? padlockContainer;
    public SpriteRenderer? padlock1, padlock2;
    public WorldLightsDisplay lanterns = null!;

    public override void OnCreate() => QelString.SetLocalizedFont(worldName);

    public void Fade(float alpha, float duration)
    {
        Tweens.Kill(worldName);
        worldName.FadeTo(alpha, duration).StartNow();
        foreach (SpriteRenderer? part in (ReadOnlySpan<SpriteRenderer?>)[sign, padlock1, padlock2])
        {
            if (!part.Exists()) continue;
            Tweens.Kill(part);
            part.FadeTo(alpha, duration).StartNow();
        }
        lanterns.Fade(alpha, duration);
    }

    /// <summary>
    /// Worlds of the story and the islands have names instead of numbers. On the map, names of island worlds are at their
    /// windows, so their signs stay empty.
    /// </summary>
    public void UpdateWorldName(string world, bool speedTrial)
    {
        bool isJoke = GCS.FOOL_JOKER && world.EndsWith('J');
        bool isIslandWorld = IslandWorld.All.ContainsKey(world);
        string title = QelUtils.IsPemmel(world) || isIslandWorld && isMobile ? QelString.Get($"{world}-X.title")
            : isIslandWorld ? ""
            : QelString.Get("levelSelect.world", ("number", isJoke ? world[..^1] : world)) + (isJoke ? "?" : "");
        int smallSize = (int)MathF.Round(worldName.Size * 2 / 3);
        worldName.Content =
            speedTrial && title.Length > 0 ? $"{title}\n<size={smallSize}>{QelString.Get("levelSelect.SpeedTrial")}</size>" : title;
    }

    public void UpdateLanterns(string world)
    {
        int index = worldData[world].index;
        bool isComplete = Persistence.IsWorldComplete(index, ignoreFools: false);
        lanterns.UpdateStates(isComplete, Persistence.IsWorldPerfect(index),
            isComplete && Persistence.IsSpeedTrialComplete(index), updatePositions: true);
    }
}
