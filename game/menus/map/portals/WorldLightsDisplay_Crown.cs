/*
 * Places one to three lit lights at fixed points, through the base class's MoveToPositions.
 */
namespace Tessaroon;

/// <summary>Lights on the points of a crown.</summary>
public sealed class WorldLightsDisplay_Crown : WorldLightsDisplay
{
    /// <summary>
    /// Row n - 1 is for n lights, from left to right.
    /// </summary>
    private static readonly Vector2[][] positionsByCount =
    [
        [new(0, 1.518f)], [new(-1.503f, 1.169f), new(1.509f, 1.167f)],
        [new(-1.503f, 1.169f), new(0, 1.518f), new(1.509f, 1.167f)],
    ];

    protected override void Arrange(Transform[] litLights) => MoveToPositions(litLights, positionsByCount);
}
