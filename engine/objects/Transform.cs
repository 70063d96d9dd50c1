using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Position, rotation and scale of an object, relative to its parent. Every object has exactly one.</summary>
public class Transform : Component
{
    /// <summary>Shared by all objects that never had children, which are the most common.</summary>
    private static readonly List<Transform> noChildren = [];

    [NotCopied] private List<Transform> children = noChildren;
    [NotCopied] private Transform? parent;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    [NotCopied] private Matrix4x4 localToWorld = Matrix4x4.Identity;
    [NotCopied] private bool isMatrixOutdated = true;
    [NotCopied] private Renderer? firstRenderer;

    public Transform? Parent => parent;
    public IReadOnlyList<Transform> Children => children;

    /// <summary>Changes when the object moves after its world position was read. Compare it to notice outdated results.</summary>
    [field: NotCopied] public int MatrixVersion { get; private set; }

    /// <summary>Whether the object's shapes are registered at its current position, so that it must report moves.</summary>
    [field: NotCopied] internal bool NotifiesShapes { get; set; }

    /// <summary>Relative to the parent's origin. Rectangles of the interface calculate it from their anchors.</summary>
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

    /// <summary>Rotation about each axis in degrees, read as 0 to 360.</summary>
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

    /// <summary>
    /// The scale including that of all ancestors. Not exact if this object or an ancestor is rotated within an unevenly scaled
    /// one.
    /// </summary>
    public Vector3 WorldScale => parent == null ? localScale : localScale * parent.WorldScale;

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (isMatrixOutdated) RefreshMatrix();
            return localToWorld;
        }
    }

    /// <summary>Also works for flat objects, whose depth is scaled to 0.</summary>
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

    /// <summary>Index among the siblings. In the interface, later ones are drawn on top.</summary>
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
        if (newParent != null) newParent.AddChild(this);
        else Object.Scene.AddRoot(Object);
        if (newParent != null && newParent.Object.Scene != Object.Scene) Object.SetScene(newParent.Object.Scene);
        if (keepWorldPosition) SetWorldMatrix(world);
        MarkMoved();
        newParent?.ChildrenChanged();
        Object.RefreshActive();
    }

    internal void DetachFromParent()
    {
        // Search from the end, because objects are usually destroyed youngest first.
        if (parent != null) parent.children.RemoveAt(parent.children.LastIndexOf(this));
        else Object.Scene.RemoveRoot(Object);
        parent?.ChildrenChanged();
    }

    /// <summary>Called when a child was added, removed, switched on or off, or moved to another index.</summary>
    internal virtual void ChildrenChanged() { }

    protected void MarkMoved()
    {
        // If this object's matrix is already outdated, so are those of all its descendants, because reading a matrix updates
        // those of all ancestors. So a moved tree is only walked once.
        if (isMatrixOutdated) return;
        isMatrixOutdated = true;
        MatrixVersion++;
        if (NotifiesShapes) Shapes.MarkMoved(this);
        MarkRenderersChanged();
        foreach (Transform child in children) child.MarkMoved();
    }

    internal void MarkRenderersChanged()
    {
        for (Renderer? current = firstRenderer; current != null; current = current.NextOnObject) Visibility.MarkChanged(current);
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
            for (Renderer? current = firstRenderer; current != null; current = current.NextOnObject)
                if (current.NextOnObject == renderer) current.NextOnObject = renderer.NextOnObject;
        renderer.NextOnObject = null;
    }

    private void AddChild(Transform child)
    {
        if (children == noChildren) children = [];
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
        isMatrixOutdated = false;
    }

    private void SetWorldMatrix(Matrix4x4 world)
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
