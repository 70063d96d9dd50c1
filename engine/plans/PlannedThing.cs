using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>One line of a scene's plan: what stands where.</summary>
/// <param name="Parent">The thing that it goes with; empty for what stands by itself.</param>
/// <param name="Place">Relative to the parent.</param>
internal sealed record PlannedThing(
    string Name, string Parent, string? Picture, Vector2 Place, int Order, string? Layer, string Tags, Vector2 Scale,
    float AngleDeg, Color Color, bool IsHidden)
{
    public string[] TagList => Tags.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
