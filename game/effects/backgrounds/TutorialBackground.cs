namespace Tessaroon;

/// <summary>
/// The default background, for levels without a picture of their own: a large tile (the sky) and the shapes on it (the stars).
/// Some shapes pulse whenever the player reaches a further tile, and on each beat of the countdown.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class TutorialBackground : QuorBase
{
    private const string TileObjectName = "opt_background_tile";
    private const string ShapeObjectNamePart = "opt_tutorial";
    private const float PunchChance = 0.3f;
    private const float PunchScale = 0.1f;
    private const int PunchSwings = 5;

    private sealed record Shape(Transform Transform, SpriteRenderer Renderer, Color OriginalColor, Vector3 OriginalScale)
    {
        public Tween? Pulse { get; set; }
    }

    private readonly List<Shape> shapes = [];
    private int lastFloorID;

    public Transform? tile;
    public SpriteRenderer? tileRenderer;
    public BGShapeType bgShapeType;

    public override void OnCreate()
    {
        tile = Object.FindChild(TileObjectName)?.Transform;
        tileRenderer = tile?.Get<SpriteRenderer>();
        foreach (SpriteRenderer renderer in Object.GetAllInChildren<SpriteRenderer>())
            if (renderer.Object.ActiveSelf && renderer.Transform.Name.Contains(ShapeObjectNamePart))
                shapes.Add(new Shape(renderer.Transform, renderer, renderer.Color, renderer.Transform.LocalScale));
    }

    public override void LateUpdate()
    {
        bool isCountdownBeat = controller.currentState == States.Countdown && conductor.onBeatHappened;
        bool hasAdvanced = controller.currentFloorID > lastFloorID;
        // Store the number even if it is lower, because a new attempt starts further back.
        lastFloorID = controller.currentFloorID;
        if (!hasAdvanced && !isCountdownBeat) return;
        float seconds = (float)conductor.crotchetAtStart * 0.5f;
        if (seconds <= 0) return;
        foreach (Shape shape in shapes)
            if (Chance.Fraction < PunchChance) Punch(shape, seconds);
    }

    public void SetTileColor(Color color)
    {
        if (!tileRenderer.Exists()) return;
        tileRenderer.Color = color;
        // Filling the view takes time even if the colour is clear.
        tileRenderer.Enabled = color.A > 0;
    }

    public void SetShapeType(BGShapeType type)
    {
        if (type != bgShapeType)
        {
            if (type == BGShapeType.Default) ResetShapeColor();
            SetShapeActive(type != BGShapeType.Disabled);
        }
        bgShapeType = type;
    }

    /// <summary>Each shape keeps its own opacity.</summary>
    public void SetShapeColor(Color color)
    {
        foreach (Shape shape in shapes) shape.Renderer.Color = color.WithAlpha(shape.OriginalColor.A);
    }

    public void ResetShapeColor()
    {
        foreach (Shape shape in shapes) shape.Renderer.Color = shape.OriginalColor;
    }

    public void SetShapeActive(bool active)
    {
        foreach (Shape shape in shapes) shape.Transform.Object.SetActive(active);
    }

    /// <summary>
    /// Reuses the shape's last tween if possible, because each landing starts dozens of them. The new pulse begins at the
    /// original size, even if the last one was stopped halfway.
    /// </summary>
    private static void Punch(Shape shape, float seconds)
    {
        if (shape.Pulse?.Seconds == seconds)
        {
            shape.Pulse.Restart();
            return;
        }
        shape.Pulse?.Kill();
        Transform transform = shape.Transform;
        transform.LocalScale = shape.OriginalScale;
        shape.Pulse = Tweens.Punch(() => transform.LocalScale, scale => transform.LocalScale = scale, seconds,
            shape.OriginalScale * PunchScale, PunchSwings).WithTarget(transform);
    }
}
