namespace Tessaroon;

/// <summary>An object on the screen that players can drag aside.</summary>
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

    /// <summary>Ignores the movement while a second finger is on the screen.</summary>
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
