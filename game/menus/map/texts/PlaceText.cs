namespace Tessaroon;

/// <summary>
/// Base class of texts about the planet's place on a map. They are shown at the upper or lower edge of the screen.
/// </summary>
public abstract class PlaceText : QuorBase
{
    /// <summary>Narrower windows show more of the map behind the text, which then needs a plate.</summary>
    private const float RoomyAspect = 1.7f;

    public Text text = null!;
    public TextPlate plate = null!;
    private (int X, int Y) last = (-9999, -9999);

    public override void OnCreate()
    {
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
    }

    public override void Update()
    {
        plate.isNeeded = Window.Aspect < RoomyAspect;
        (int, int) place = controller.chosenPlanet.cell;
        if (place == last) return;
        last = place;
        ShowPlace(place);
    }

    public void ShowText(string? world) => text.Content = world == null ? "" : QelString.Get(KeyOf(world));

    public void UpdateAnchors(bool atTop)
    {
        RectTransform rect = text.RectTransform;
        float height = atTop ? 1 : 0;
        (rect.AnchorMin, rect.AnchorMax) = (new Vector2(0, height), new Vector2(1, height));
        rect.Pivot = new Vector2(0.5f, atTop ? 0.85f : 0);
        float margin = MathF.Abs(rect.AnchoredPosition.Y);
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = atTop ? -margin : margin };
    }

    protected abstract void ShowPlace((int X, int Y) place);
    protected abstract string KeyOf(string world);

    protected static bool IsPortalOf(string world, (int, int) place) =>
        scrPortal.portals.TryGetValue(world, out scrPortal? portal) && portal.jumpPosition == place;
}
