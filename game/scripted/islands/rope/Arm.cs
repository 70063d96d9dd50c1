namespace Tessaroon;

/// <summary>An arm that stretches as far as it needs to, with a paw that holds a rope.</summary>
internal sealed class Arm
{
    private const int PointCount = 10;

    private readonly LineRenderer line;
    private readonly SpriteRenderer paw;

    public Arm(Transform parent, Color color, float width, int order, string layer = "Bg")
    {
        line = new SceneObject("Arm", parent).Add<LineRenderer>();
        line.SortingLayerName = layer;
        line.SortingOrder = order;
        line.StartWidth = width;
        line.EndWidth = width;
        line.StartColor = line.EndColor = color;
        for (int i = 0; i < PointCount; i++) line.Points.Add(default);
        paw = WorldParts.Picture(parent, "Paw", Content.FindSprite("figures/skipping/paw"), order + 1, layer);
        paw.Color = color;
    }

    public bool IsShown
    {
        set => line.Enabled = paw.Enabled = value;
    }

    /// <param name="sag">How far it hangs down between shoulder and paw.</param>
    public void Stretch(Vector2 shoulder, Vector2 hand, float sag)
    {
        Vector2 elbow = (shoulder + hand) / 2 - new Vector2(0, sag);
        for (int i = 0; i < PointCount; i++)
        {
            float fraction = (float)i / (PointCount - 1);
            line.Points[i] = new Vector3(Vector2.Lerp(Vector2.Lerp(shoulder, elbow, fraction), Vector2.Lerp(elbow, hand, fraction), fraction), 0);
        }
        paw.Transform.LocalPosition = new Vector3(hand, 0);
    }
}
