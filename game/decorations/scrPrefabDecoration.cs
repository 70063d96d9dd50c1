namespace Tessaroon;

/// <summary>Scenery that built-in levels place by name. It brings its own look: a level only says where it stands.</summary>
public sealed class scrPrefabDecoration : scrDecoration
{
    public PublicPrefabType readyMadeType;

    public override string gameObjectName => (sourceLevelEvent["decorationImage"] as string ?? "").Split(':')[^1];

    public override void SetVisible(bool visible) { }
    public override float GetAlpha() => 1;
    public override void SetDepth(int depth) { }
    public override void ApplyColor() { }

    protected override Vector2 ClickSize => Vector2.Zero;
    protected override void SetUpLook(LevelEvent ev) { }
}
