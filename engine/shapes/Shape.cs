using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>An area for queries, fixed to its object; nothing moves by itself. Changes count at once.</summary>
public abstract class Shape : Component
{
    public Vector2 Offset { get; set; }

    public abstract bool Contains(Vector2 worldPoint);
    public abstract bool TouchesCircle(Vector2 worldCentre, float radius);
}
