using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>One line of a scene's plan: an object with its position and look.</summary>
/// <param name="Parent">Name of the parent, or empty.</param>
/// <param name="Position">Relative to the parent.</param>
/// <param name="Mask">Name of the object that masks this one, or empty.</param>
/// <param name="ObjectLayer">Decides which camera shows it; see <see cref="ScenePlan.CameraLayers"/>.</param>
internal sealed record PlanEntry(
    string Name, string Parent, string? Picture, Vector3 Position, int Order, string? Layer, string Tags, Vector2 Scale,
    float AngleDeg, Color Color, bool IsHidden, int ObjectLayer, string Mask, bool IsOutsideMask)
{
    public string[] TagList => Tags.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
