namespace Tessaroon;

/// <summary>
/// The default background, for levels without a picture of their own: a large tile (the sky) and the shapes on it (the stars).
/// Some shapes pulse whenever the player reaches a further tile, and on each beat of the countdown.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class TutorialBackground : QuorBase
{
    private const string TileName = "opt_background_tile";
    private const string ShapeName = "opt_tutorial";
    private const float PunchChance = 0.3f;
    private const float PunchSize = 0.1f;
    private const int PunchSwings = 5;

    private readonly record struct Shape(Transform Place, SpriteRenderer Renderer, Color OwnColor, Vector3 OwnScale);

    private readonly List<Shape> shapes = [];
    private int lastFloorID;

    public Transform? tile;
    public SpriteRenderer? tileRenderer;
    public BGShapeType bgShapeType;

    public override void OnCreate()
    {
        tile = Object.Child(TileName)?.Transform;
        tileRenderer = tile?.Get<SpriteRenderer>();
        foreach (SpriteRenderer renderer in Object.GetAllInChildren<SpriteRenderer>())
            if (renderer.Object.ActiveSelf && renderer.Transform.Name.Contains(ShapeName))
                shapes.Add(new Shape(renderer.Transform, renderer, renderer.Color, renderer.Transform.LocalScale));
    }

    public override void LateUpdate()
    {
        bool isCountdownBeat = controller.currentState == States.Countdown && conductor.onBeatHappened;
        bool isFurther = controller.currentFloorID > lastFloorID;
        // Store the number even if it is lower, because a new attempt starts further back.
        lastFloorID = controller.currentFloorID;
        if (!isFurther && !isCountdownBeat) return;
        float seconds = (float)conductor.crotchetAtStart * 0.5f;
        if (seconds <= 0) return;
        foreach (Shape shape in shapes)
            if (Chance.Share < PunchChance) Punch(shape, seconds);
    }

    public void SetTileColor(Color color)
    {
        if (tileRenderer.Exists()) tileRenderer.Color = color;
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
        foreach (Shape shape in shapes) shape.Renderer.Color = color.WithAlpha(shape.OwnColor.A);
    }

    public void ResetShapeColor()
    {
        foreach (Shape shape in shapes) shape.Renderer.Color = shape.OwnColor;
    }

    public void SetShapeActive(bool active)
    {
        foreach (Shape shape in shapes) shape.Place.Object.SetActive(active);
    }

    private static void Punch(Shape shape, float seconds)
    {
        Transform place = shape.Place;
        Tweens.Kill(place, complete: true);
        Tweens.Punch(() => place.LocalScale, scale => place.LocalScale = scale, seconds, shape.OwnScale * PunchSize, PunchSwings)
            .WithTarget(place);
    }
}
