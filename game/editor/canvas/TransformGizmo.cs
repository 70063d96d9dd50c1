namespace Tessaroon;

/// <summary>One of the handles around an edited object.</summary>
public sealed class TransformGizmo : QuorBase
{
    public TransformGizmoHolder holder = null!;
}
