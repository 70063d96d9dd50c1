namespace Tessaroon;

/// <summary>
/// Three lights that tell what was reached in a world: gone through, without a flaw, and in its speed trial. Each kind lays out
/// those that are lit in its own way.
/// </summary>
public abstract class WorldLightsDisplay : QuorBase
{
    public Transform[] lights = [];
    /// <summary>As made: fades are shares of it.</summary>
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

    /// <summary>Puts each light at its place in the row for so many.</summary>
    protected static void Place(IReadOnlyList<Transform> lit, Vector2[][] rows)
    {
        for (int i = 0; i < lit.Count; i++) lit[i].LocalMoveXY(rows[lit.Count - 1][i]);
    }
}
