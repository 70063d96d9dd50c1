namespace Tessaroon;

/// <summary>A thing on the screen that the player may push aside.</summary>
public sealed class SecretTree : Component, IPointerTarget
{
    public static SceneObject? DraggedInstance { get; private set; }

    private Vector3 _offsetToMouse;

    public bool OnDragBegin(PointerEvent pointer)
    {
        DraggedInstance = Object;
        _offsetToMouse = Transform.Position - new Vector3(pointer.Position, 0);
        return true;
    }

    /// <summary>A second finger holds it where it is.</summary>
    public void OnDrag(PointerEvent pointer)
    {
        if (Input.Touches.Count <= 1) Transform.Position = new Vector3(pointer.Position, 0) + _offsetToMouse;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        DraggedInstance = null;
        _offsetToMouse = Vector3.Zero;
    }
}
