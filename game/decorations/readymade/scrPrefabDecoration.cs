namespace Tessaroon;

/// <summary>
/// A ready-made object that built-in levels place by name. The level sets its position, rotation and size, but not its colour or
/// depth.
/// </summary>
public class scrPrefabDecoration : scrDecoration
{
    public PublicPrefabType readyMadeType;

    public override string gameObjectName => (sourceLevelEvent["decorationImage"] as string ?? "").Split(':')[^1];

    public override void SetVisible(bool visible) { }
    public override float GetAlpha() => 1;
    public override void SetDepth(int depth) { }
    public override void ApplyColor() { }

    protected override Vector2 ClickSize => Vector2.Zero;

    /// <summary>Builds the object again, because play may have broken, lit or hidden parts of it.</summary>
    protected override void SetUpAppearance(LevelEvent ev)
    {
        while (childTransform.Children.Count > 0) childTransform.Children[^1].Object.Destroy(atOnce: true);
        SceneryTemplates.AddParts(this);
    }
}
