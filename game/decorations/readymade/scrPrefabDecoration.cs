namespace Tessaroon;

/// <summary>Scenery that built-in levels place by name. It brings its own look: a level only says where it stands.</summary>
public class scrPrefabDecoration : scrDecoration
{
    public PublicPrefabType readyMadeType;

    public override string gameObjectName => (sourceLevelEvent["decorationImage"] as string ?? "").Split(':')[^1];

    public override void SetVisible(bool visible) { }
    public override float GetAlpha() => 1;
    public override void SetDepth(int depth) { }
    public override void ApplyColor() { }

    protected override Vector2 ClickSize => Vector2.Zero;

    /// <summary>What play has broken, lit or sent away is made anew.</summary>
    protected override void SetUpLook(LevelEvent ev)
    {
        while (childTransform.Children.Count > 0) childTransform.Children[^1].Object.Destroy(atOnce: true);
        SceneryTemplates.Fill(this);
    }
}
