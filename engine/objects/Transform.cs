using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Place, rotation and size of an object, relative to its parent; every scene object has exactly one.</summary>
public class Transform : Component
{
    /// <summary>Most objects have no children, and with them no list of their own.</summary>
    private static readonly List<Transform> none = [];

    [NotCopied] private List<Transform> children = none;
    [NotCopied] private Transform? parent;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    [NotCopied] private Matrix4x4 localToWorld = Matrix4x4.Identity;
    [NotCopied] private bool isStale = true;
    [NotCopied] private Renderer? firstRenderer;

    public Transform? Parent => parent;
    public IReadOnlyList<Transform> Children => children;

    /// <summary>Changes when the place in the world does after it was last read: what is built from it compares.</summary>
    [field: NotCopied] public int Version { get; private set; }

    /// <summary>Its object carries shapes, and queries know them by the present place.</summary>
    [field: NotCopied] internal bool TellsShapes { get; set; }

    /// <summary>Relative to the parent's origin; a rectangle of the interface works it out from its anchors.</summary>
    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = parent == null ? value : Vector3.Transform(value, parent.WorldToLocal);
    }

    public Quaternion Rotation
    {
        get => parent == null ? localRotation : parent.Rotation * localRotation;
        set => LocalRotation = parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value);
    }

    /// <summary>Turn about each axis in degrees, read back from 0 to 360.</summary>
    public Vector3 LocalEulerDeg
    {
        get => Rotations.ToEulerDeg(localRotation);
        set => LocalRotation = Rotations.FromEulerDeg(value);
    }

    public Vector3 EulerDeg
    {
        get => Rotations.ToEulerDeg(Rotation);
        set => Rotation = Rotations.FromEulerDeg(value);
    }

    /// <summary>The size after all ancestors; exact while none of them is turned and stretched at once.</summary>
    public Vector3 WorldScale => parent == null ? localScale : localScale * parent.WorldScale;

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (isStale) RefreshMatrix();
            return localToWorld;
        }
    }

    /// <summary>A flat object, of no size in depth, still has places in its plane.</summary>
    public Matrix4x4 WorldToLocal
    {
        get
        {
            Matrix4x4 matrix = LocalToWorld;
            if (matrix.IsIdentity) return matrix;
            if (matrix is { M31: 0, M32: 0, M33: 0 }) matrix.M33 = 1;
            return Matrix4x4.Invert(matrix, out Matrix4x4 inverse) ? inverse : Matrix4x4.Identity;
        }
    }

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, LocalToWorld);
    public Vector3 ToLocal(Vector3 worldPoint) => Vector3.Transform(worldPoint, WorldToLocal);

    /// <summary>The place among the siblings: later ones of an interface are drawn on top.</summary>
    public int SiblingIndex
    {
        get => parent?.children.IndexOf(this) ?? Object.Scene.IndexOfRoot(Object);
        set
        {
            if (parent == null) return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            parent.ChildrenChanged();
        }
    }

    public void SetParent(Transform? newParent, bool keepWorldPosition = true)
    {
        if (newParent == parent) return;
        Matrix4x4 world = LocalToWorld;
        if (parent != null) parent.children.Remove(this);
        else Object.Scene.RemoveRoot(Object);
        parent?.ChildrenChanged();
        parent = newParent;
        if (newParent != null) newParent.TakeIn(this);
        else Object.Scene.AddRoot(Object);
        if (newParent != null && newParent.Object.Scene != Object.Scene) Object.MoveTo(newParent.Object.Scene);
        if (keepWorldPosition) TakeWorldPlace(world);
        MarkMoved();
        newParent?.ChildrenChanged();
        Object.RefreshActive();
    }

    internal void LeaveParent()
    {
        // A scene is taken down youngest first, so the search begins at the end.
        if (parent != null) parent.children.RemoveAt(parent.children.LastIndexOf(this));
        else Object.Scene.RemoveRoot(Object);
        parent?.ChildrenChanged();
    }

    /// <summary>One of them came, went, was switched on or off, or changed places.</summary>
    internal virtual void ChildrenChanged() { }

    protected void MarkMoved()
    {
        // Reading a place reads all above it: below a stale one all are stale already, so a moved tree is walked once.
        if (isStale) return;
        isStale = true;
        Version++;
        if (TellsShapes) Shapes.MarkMoved(this);
        MarkRenderersChanged();
        foreach (Transform child in children) child.MarkMoved();
    }

    internal void MarkRenderersChanged()
    {
        for (Renderer? at = firstRenderer; at != null; at = at.NextOnObject) Sight.MarkChanged(at);
    }

    internal void Track(Renderer renderer, bool awake)
    {
        if (awake)
        {
            renderer.NextOnObject = firstRenderer;
            firstRenderer = renderer;
            return;
        }
        if (firstRenderer == renderer) firstRenderer = renderer.NextOnObject;
        else
            for (Renderer? at = firstRenderer; at != null; at = at.NextOnObject)
                if (at.NextOnObject == renderer) at.NextOnObject = renderer.NextOnObject;
        renderer.NextOnObject = null;
    }

    private void TakeIn(Transform child)
    {
        if (children == none) children = [];
        children.Add(child);
    }

    private void RefreshMatrix()
    {
        Matrix4x4 matrix = Matrix4x4.CreateFromQuaternion(localRotation);
        matrix.M11 *= localScale.X; matrix.M12 *= localScale.X; matrix.M13 *= localScale.X;
        matrix.M21 *= localScale.Y; matrix.M22 *= localScale.Y; matrix.M23 *= localScale.Y;
        matrix.M31 *= localScale.Z; matrix.M32 *= localScale.Z; matrix.M33 *= localScale.Z;
        matrix.Translation = LocalPosition;
        localToWorld = parent == null ? matrix : matrix * parent.LocalToWorld;
        isStale = false;
    }

    private void TakeWorldPlace(Matrix4x4 world)
    {
        Matrix4x4 local = parent == null ? world : world * parent.WorldToLocal;
        if (!Matrix4x4.Decompose(local, out Vector3 scale, out Quaternion rotation, out Vector3 position))
        {
            LocalPosition = local.Translation;
            return;
        }
        LocalPosition = position;
        localRotation = rotation;
        localScale = scale;
    }
}
