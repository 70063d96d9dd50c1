using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>One line of a scene's plan: what stands where.</summary>
/// <param name="Parent">The thing that it goes with; empty for what stands by itself.</param>
/// <param name="Place">Relative to the parent.</param>
/// <param name="Mask">The thing that cuts it, or empty.</param>
/// <param name="ObjectLayer">For the cameras, see <see cref="ScenePlan.Cameras"/>.</param>
internal sealed record PlannedThing(
    string Name, string Parent, string? Picture, Vector3 Place, int Order, string? Layer, string Tags, Vector2 Scale,
    float AngleDeg, Color Color, bool IsHidden, int ObjectLayer, string Mask, bool IsOutsideMask)
{
    public string[] TagList => Tags.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
