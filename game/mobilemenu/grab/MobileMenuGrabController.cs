namespace Tessaroon;

/// <summary>Handles the object that a finger holds in the phone menu.</summary>
public sealed class MobileMenuGrabController
{
    private static readonly List<Shape> touchedShapes = [];

    public MobileMenuGrabbable? grabbedObject;
    public Action<MobileMenuGrabbable>? onGrab, onUngrab;

    /// <summary>False if there is nothing to hold, so that the touch can drag the view instead.</summary>
    public bool TryGrabObjectAt(Vector2 point)
    {
        Shapes.At(point, touchedShapes);
        if (touchedShapes.Select(static shape => shape.Get<MobileMenuGrabbable>()).FirstOrDefault(static grabbable => grabbable != null)
            is not { grabbable: true } target) return false;
        if (!target.Grab()) return false;
        grabbedObject = target;
        onGrab?.Invoke(target);
        return true;
    }

    public void UpdateGrabbedObject(Vector2 point) => grabbedObject.OrNull()?.Move(point);

    public void UngrabObject()
    {
        if (grabbedObject.OrNull() is { } held)
        {
            held.Ungrab();
            onUngrab?.Invoke(held);
        }
        grabbedObject = null;
    }
}
