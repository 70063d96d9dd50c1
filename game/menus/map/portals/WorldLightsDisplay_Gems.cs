/*
 * Puts one gem in the middle, two side by side, and three in a triangle with the middle one on
 * top.
 */
namespace Tessaroon;

public sealed class WorldLightsDisplay_Gems : WorldLightsDisplay
{
    private static readonly Vector2[][] positionsByCount =
        [[new(0, 0)], [new(-0.8f, 0), new(0.8f, 0)], [new(-1, -0.395f), new(0, 0.638f), new(1, -0.395f)]];

    protected override void Arrange(Transform[] litLights) => MoveToPositions(litLights, positionsByCount);
}
