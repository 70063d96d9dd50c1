namespace Tessaroon;

/// <summary>A tile or a planet that stands in a level as a decoration (AddObject events).</summary>
public sealed partial class scrObjectDecoration : scrDecoration
{
    public ObjectDecorationType objectType;
    /// <summary>The one of the two that is shown; the other is made when it is first needed.</summary>
    public SceneObject activeObject = null!;
    public scrFloor? floor;
    public PlanetRenderer? planet;
    public readonly Dictionary<ObjectDecorationTweenType, Tween> objectTweens = [];

    public override string gameObjectName => sourceLevelEvent["objectType"]?.ToString() ?? "";
    public override string decorationName => QelString.GetEnumValue(nameof(ObjectDecorationType), gameObjectName);

    private bool IsFloor => objectType == ObjectDecorationType.Floor;

    /// <summary>A planet takes its opacity from its colour, and stays in its place without any.</summary>
    public override bool GetVisible() => rendererEnabled && (!IsFloor || GetAlpha() != 0);

    public override void SetVisible(bool visible)
    {
        rendererEnabled = visible;
        activeObject.SetActive(visible);
    }

    public override float GetAlpha() => IsFloor ? floor!.opacity : planet!.sprite.color.A;

    public override void SetDepth(int depth)
    {
        if (IsFloor)
        {
            SetFloorDepth(depth);
            return;
        }
        foreach (Renderer part in planet!.appearanceRenderers) SortWithFloor(part, depth);
    }

    public override void ApplyColor()
    {
        if (!IsFloor) return;
        floor!.SetOpacity(opacity);
        SetFloorGlowColor(floorGlowColor);
    }

    public Color GetColor() => IsFloor ? floor!.floorRenderer.color : planet!.sprite.color;

    public void SetType(ObjectDecorationType type)
    {
        objectType = type;
        floor?.Object.SetActive(false);
        planet?.Object.SetActive(false);
        if (IsFloor) floor ??= DecorationTemplates.Tile(childTransform);
        else planet ??= DecorationTemplates.Planet(this);
        activeObject = IsFloor ? floor!.Object : planet!.Object;
        activeObject.SetActive(true);
    }

    protected override Vector2 ClickSize => new(scrPlanet.basePlanetScale);
    protected override Vector2[] ClickOutline => IsFloor ? FloorOutline : base.ClickOutline;

    protected override void SetUpLook(LevelEvent ev)
    {
        foreach (Tween tween in objectTweens.Values) tween.Kill();
        objectTweens.Clear();
        SetType(ev.Get<ObjectDecorationType>("objectType"));
        opacity = ev.GetFloat("trackOpacity") / 100;
        if (IsFloor) SetUpFloor(ev);
        else SetUpPlanet(ev);
    }
}
