namespace Tessaroon;

/// <summary>
/// Base class of texts about the planet's location on a map. They are shown at the upper or lower edge of the screen.
/// </summary>
public abstract class LocationText : QuorBase
{
    /// <summary>Narrower windows show more of the map behind the text, which then needs a plate.</summary>
    private const float MinAspectWithoutPlate = 1.7f;

    public Text text = null!;
    public TextPlate plate = null!;
    private (int X, int Y) lastTile = (-9999, -9999);

    public override void OnCreate()
    {
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
    }

    public override void Update()
    {
        plate.isNeeded = Window.Aspect < MinAspectWithoutPlate;
        (int, int) tile = controller.chosenPlanet.cell;
        if (tile == lastTile) return;
        lastTile = tile;
        UpdateTextFor(tile);
    }

    public void ShowText(string? world) => text.Content = world == null ? "" : QelString.Get(TextKeyFor(world));

    public void UpdateAnchors(bool atTop)
    {
        RectTransform rect = text.RectTransform;
        float height = atTop ? 1 : 0;
        (rect.AnchorMin, rect.AnchorMax) = (new Vector2(0, height), new Vector2(1, height));
        rect.Pivot = new Vector2(0.5f, atTop ? 0.85f : 0);
        float margin = MathF.Abs(rect.AnchoredPosition.Y);
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = atTop ? -margin : margin };
    }

    protected abstract void UpdateTextFor((int X, int Y) tile);
    protected abstract string TextKeyFor(string world);

    protected static bool IsAtPortal(string world, (int, int) tile) =>
        scrPortal.portals.TryGetValue(world, out scrPortal? portal) && portal.jumpPosition == tile;
}
