namespace Tessaroon;

/// <summary>
/// Three lights for a world's results: completed, played perfectly, speed trial passed. Each kind of display can arrange the lit
/// ones in its own way.
/// </summary>
public abstract class WorldLightsDisplay : QuorBase
{
    public Transform[] lights = [];
    /// <summary>The original opacity of each sprite, which fades are relative to.</summary>
    public Dictionary<SpriteRenderer, float> spriteAlphas = [];

    public override void OnCreate()
    {
        foreach (SpriteRenderer sprite in Object.GetAllInChildren<SpriteRenderer>()) spriteAlphas[sprite] = sprite.Color.A;
    }

    public void UpdateStates(bool isWorldComplete, bool isWorldPerfect, bool isWorldSpeedTrial, bool updatePositions)
    {
        bool[] isLit = [isWorldComplete, isWorldPerfect, isWorldSpeedTrial];
        for (int i = 0; i < lights.Length; i++) lights[i].Object.SetActive(isLit[i]);
        Transform[] litLights = [.. lights.Where((_, i) => isLit[i])];
        if (litLights.Length > 0) Arrange(litLights);
    }

    public virtual void Fade(float alpha, float duration)
    {
        foreach ((SpriteRenderer sprite, float originalAlpha) in spriteAlphas)
        {
            if (!sprite.Exists()) continue;
            Tweens.Kill(sprite);
            sprite.FadeTo(originalAlpha * alpha, duration).StartNow();
        }
    }

    protected virtual void Arrange(Transform[] litLights) { }

    /// <summary>Moves each light to its position in the row for this number of lights.</summary>
    protected static void MoveToPositions(IReadOnlyList<Transform> litLights, Vector2[][] positionsByCount)
    {
        for (int i = 0; i < litLights.Count; i++) litLights[i].LocalMoveXY(positionsByCount[litLights.Count - 1][i]);
    }
}
