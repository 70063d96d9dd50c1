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
        Transform[] lit = [.. lights.Where((_, i) => isLit[i])];
        if (lit.Length > 0) Arrange(lit);
    }

    public virtual void Fade(float alpha, float duration)
    {
        foreach ((SpriteRenderer sprite, float own) in spriteAlphas)
        {
            if (!sprite.Exists()) continue;
            Tweens.Kill(sprite);
            sprite.FadeTo(own * alpha, duration).StartNow();
        }
    }

    protected virtual void Arrange(Transform[] lit) { }

    /// <summary>Moves each light to its position in the row for this number of lights.</summary>
    protected static void Place(IReadOnlyList<Transform> lit, Vector2[][] rows)
    {
        for (int i = 0; i < lit.Count; i++) lit[i].LocalMoveXY(rows[lit.Count - 1][i]);
    }
}
