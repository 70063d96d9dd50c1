namespace Tessaroon;

/// <summary>
/// Lays tiles that bend like a chain: each is turned relative to its neighbour, and the tiles beyond it move along. Levels change
/// the angles over time and lay the chain again.
/// </summary>
public static class TileChain
{
    private const float TileDistance = 1.5f;

    /// <summary>The direction of the path before a row of tiles, and how far each tile turns it, in degrees.</summary>
    /// <param name="chain">Receives the renderers of the tiles.</param>
    public static (float EntryDeg, List<float> Bends) Read(int first, int count, List<FloorRenderer> chain)
    {
        float previousHeadingDeg = HeadingDeg(first - 1), entry = previousHeadingDeg;
        var turns = new List<float>();
        for (int tile = first; tile < first + count; tile++)
        {
            chain.Add(scrLevelMaker.instance.listFloors[tile].floorRenderer);
            float heading = HeadingDeg(tile);
            turns.Add(MathF.IEEERemainder(heading - previousHeadingDeg, 360));
            previousHeadingDeg = heading;
        }
        return (entry, turns);
    }

    /// <summary>Lays the chain from the first tile, which keeps its position, to the last.</summary>
    /// <param name="initAngle">Direction of the path before the chain. All angles are in degrees.</param>
    public static void UpdateFloorAngles(List<FloorRenderer> fm, List<float> anglesToSet, float initAngle)
    {
        float sum = initAngle, entry = initAngle;
        for (int i = 0; i < fm.Count; i++)
        {
            if (i > 0)
            {
                Vector3 previous = fm[i - 1].Transform.LocalPosition;
                fm[i].Transform.LocalPosition = (previous + TileDistance * Direction(entry)) with { Z = i * 0.01f };
            }
            float exit = Wrap(sum += anglesToSet[i]);
            (fm[i]._angle0, fm[i]._angle1) = (entry - 180, exit);
            entry = exit;
        }
    }

    /// <summary>Lays the chain from the last tile, which keeps its position, to the first. Here, angles are clockwise.</summary>
    public static void UpdateFloorAnglesFromBack(List<FloorRenderer> fm, List<float> anglesToSet, float initAngle)
    {
        float sum = initAngle, exit = initAngle;
        for (int i = anglesToSet.Count - 1; i >= 0; i--)
        {
            if (i < anglesToSet.Count - 1)
            {
                Vector3 after = fm[i + 1].Transform.LocalPosition, direction = Direction(exit);
                float depth = fm[0].Transform.LocalPosition.Z;
                fm[i].Transform.LocalPosition =
                    new Vector3(after.X - TileDistance * direction.X, after.Y + TileDistance * direction.Y, depth + 0.01f * i);
            }
            float entry = Wrap(sum + anglesToSet[i]);
            sum += anglesToSet[i];
            (fm[i]._angle0, fm[i]._angle1) = (180 - entry, -exit);
            exit = entry;
        }
    }

    private static float HeadingDeg(int tile)
    {
        List<scrFloor> floors = scrLevelMaker.instance.listFloors;
        Vector3 direction = floors[tile + 1].Transform.Position - floors[tile].Transform.Position;
        return MathF.Atan2(direction.Y, direction.X) * Rotations.RadToDeg;
    }

    private static Vector3 Direction(float angleDeg)
    {
        (float sin, float cos) = MathF.SinCos(angleDeg * Rotations.DegToRad);
        return new Vector3(cos, sin, 0);
    }

    /// <summary>Adds or subtracts a full turn if the angle isn't between 0 and 360 degrees.</summary>
    private static float Wrap(float angleDeg)
    {
        if (angleDeg < 0) angleDeg += 360;
        return angleDeg > 360 ? angleDeg - 360 : angleDeg;
    }
}
