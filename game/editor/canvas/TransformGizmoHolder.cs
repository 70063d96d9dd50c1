namespace Tessaroon;

/// <summary>Holds the handles around an edited object and is told how they are dragged.</summary>
public abstract class TransformGizmoHolder : QuorBase
{
    /// <summary>Its handles belong to the interface, not to the level.</summary>
    public bool forUI;

    public abstract void DragStart(TransformGizmo handle);
    /// <param name="mouseTranslation">In the world, since the drag began.</param>
    /// <param name="mouseDelta">The same in pixels.</param>
    public abstract void Drag(Vector2 mouseTranslation, Vector2 mouseDelta);
    public abstract void DragEnd();
}
