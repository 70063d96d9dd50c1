namespace Tessaroon;

/// <summary>The rings inside the outline. Where an inset draws points together, they are welded into one.</summary>
public partial class FloorMesh
{
    /// <summary>How far each ring lies inside the one before.</summary>
    private static float insetDistance0, insetDistance1, insetDistance2;
    /// <summary>
    /// For arms so close that their inner corner would stick out as a spike: whether the outer corner shrinks to its centre
    /// before the spike shrinks to a point. If so, the rings end in the tile's centre; otherwise on the arms' centre lines.
    /// </summary>
    private static bool cornerRaysIntersectBeforeSpikes;
    /// <summary>Distance from the corner's centre to the chords of its arc.</summary>
    private static float cornerCenterApothem;
    private static Vector2 bisectorIntersection;

    private void BuildUTurnRings()
    {
        insetDistance0 = cornerCenterRadius;
        insetDistance1 = insetDistance2 = 0;
        mainPolygon1 = [Utils.Add(origin, angleB, MathF.Max(0, armLength - halfWidth)), origin];
        mainPolygon0Conn.Add(0);
        for (int i = 0; i < cornerPointCount; i++) mainPolygon0Conn.Add(1);
        mainPolygon0Conn.Add(0);
    }

    private void BuildRings()
    {
        insetDistance0 = roundness > 0 ? cornerCenterRadius : halfWidth;
        insetDistance1 = insetDistance2 = 0;
        var sharpOutline = new List<Vector2>();
        GeneratePolygon(sharpOutline, roundCorners: false);
        mainPolygon1 = CreateInsetFromPolygon(sharpOutline, insetDistance0);
        if (mainPolygon1.Count == mainPolygon0.Count)
        {
            AppendIndices(mainPolygon0Conn, mainPolygon0.Count);
            return;
        }
        // The whole arc is connected to the inset of the sharp corner, which is at the arc's centre.
        for (int i = 0; i < mainPolygon0.Count; i++)
            mainPolygon0Conn.Add(i < cornerPointIndex ? i : Math.Max(cornerPointIndex, i - cornerPointCount + 1));
        insetDistance1 = halfWidth - insetDistance0;
        if (insetDistance1 <= 0) return;
        mainPolygon2 = CreateInsetFromPolygon(mainPolygon1, insetDistance1);
        AppendIndices(mainPolygon1Conn, mainPolygon2.Count);
    }

    private void BuildOverlappingRings()
    {
        cornerCenterApothem = cornerCenterRadius * MathF.Cos(curvatureSliceAngle / 2);
        bisectorIntersection = GetLineIntersection(GetBisector(mainPolygon0[^1], mainPolygon0[0], mainPolygon0[1]),
            GetBisector(mainPolygon0[0], mainPolygon0[1], mainPolygon0[2]));
        float spikeDistance = Projection(new Segment(mainPolygon0[1], mainPolygon0[2]), bisectorIntersection);
        cornerRaysIntersectBeforeSpikes = cornerCenterApothem < spikeDistance;

        insetDistance0 = cornerRaysIntersectBeforeSpikes ? cornerCenterApothem : spikeDistance;
        mainPolygon1 = CreateInsetFromPolygon(mainPolygon0, insetDistance0);
        AppendIndices(mainPolygon0Conn, mainPolygon0.Count);
        if (cornerRaysIntersectBeforeSpikes) BuildFanRings(spikeDistance);
        else BuildCutSpikeRings();
    }

    private void BuildFanRings(float spikeDistance)
    {
        insetDistance1 = spikeDistance - cornerCenterApothem;
        WeldConnectionsForVertices(mainPolygon0, mainPolygon0Conn, mainPolygon1, 4, cornerPointCount - 1);
        mainPolygon1[3] = cornerCentre;
        mainPolygon2 = CreateInsetFromPolygon(mainPolygon1, insetDistance1);
        AppendIndices(mainPolygon1Conn, mainPolygon2.Count);
        WeldConnectionsForVertices(mainPolygon1, mainPolygon1Conn, mainPolygon2, mainPolygon1.Count - 2, 4);
        insetDistance2 = halfWidth - insetDistance1 - insetDistance0;
        Utils.AddMany(mainPolygon2Conn, 0, 0, 0, 0);
        mainPolygon3.Add(origin);
    }

    private void BuildCutSpikeRings()
    {
        WeldConnectionsForVertices(mainPolygon0, mainPolygon0Conn, mainPolygon1, mainPolygon0.Count - 2, 4);
        Vector2 first = mainPolygon1[mainPolygon0Conn[cornerPointIndex]],
            second = mainPolygon1[mainPolygon0Conn[cornerPointIndex + 1]];
        insetDistance1 = useFInset2 ? Projection(new Segment(first, second), cornerCentre) : cornerCenterApothem - insetDistance0;
        mainPolygon2 = CreateInsetFromPolygon(mainPolygon1, insetDistance1);

        float inset = insetDistance0 + insetDistance1, restLength = armLength - inset, restWidth = halfWidth - inset;
        Vector2 startDirection = NormalizeOrZero(startArmTip), endDirection = NormalizeOrZero(endArmTip);
        Vector2 startInner = startDirection * restLength + NormalizeOrZero(startMore - startArmTip) * restWidth;
        Vector2 endInner = endDirection * restLength + NormalizeOrZero(endLess - endArmTip) * restWidth;
        mainPolygon2.RemoveAt(mainPolygon2.Count - 1);
        Utils.AddMany(
            mainPolygon2, startInner, GetLineIntersection(EdgeTowardsCentre(startInner, angleB), EdgeTowardsCentre(endInner, angleA)), endInner);

        AppendIndices(mainPolygon1Conn, mainPolygon2.Count);
        WeldConnectionsForVertices(mainPolygon1, mainPolygon1Conn, mainPolygon2, 3, cornerPointCount - 3);
        for (int i = 1; i <= 3; i++) mainPolygon1Conn[^i] = ConnectedToOwnRing;

        Vector2 middle = (mainPolygon2[2] + mainPolygon2[^2]) / 2;
        Utils.AddMany(
            mainPolygon3, endDirection * (armLength - halfWidth), middle, startDirection * (armLength - halfWidth), middle);
        Utils.AddMany(mainPolygon2Conn, 0, 1, 1, 1, 2, 2, 3, 0);
        insetDistance2 = halfWidth - inset;
    }

    /// <summary>Moves every edge inwards; the new points are where neighbouring edges meet.</summary>
    private static List<Vector2> CreateInsetFromPolygon(List<Vector2> polygon, float distance)
    {
        var inset = new List<Vector2>(polygon.Count);
        Segment previous = InsetEdge(polygon, polygon.Count - 1, distance);
        for (int i = 0; i < polygon.Count; i++)
        {
            Segment edge = InsetEdge(polygon, i, distance);
            inset.Add(GetLineIntersection(previous, edge));
            previous = edge;
        }
        return inset;
    }

    private static Segment InsetEdge(List<Vector2> polygon, int index, float distance)
    {
        var edge = new Segment(polygon[index], polygon[(index + 1) % polygon.Count]);
        Vector2 normal = GenerateNormal(edge, distance);
        return new Segment(edge.start + normal, edge.end + normal);
    }

    /// <summary>
    /// Connects a run of points to the same inner point as the point before the run, and removes their own inner points.
    /// </summary>
    private static void WeldConnectionsForVertices(
        List<Vector2> polygon, List<int> connections, List<Vector2> inset, int startIndex, int count)
    {
        for (int i = 0; i < count; i++)
            WeldWithPreviousVertexConnection(polygon, connections, inset, (startIndex + i) % polygon.Count);
    }

    private static void WeldWithPreviousVertexConnection(
        List<Vector2> polygon, List<int> connections, List<Vector2> inset, int polygonVertexIndex)
    {
        int orphan = connections[polygonVertexIndex];
        connections[polygonVertexIndex] = connections[polygonVertexIndex == 0 ? polygon.Count - 1 : polygonVertexIndex - 1];
        inset.RemoveAt(orphan);
        for (int i = 0; i < connections.Count; i++)
            if (connections[i] >= orphan) connections[i]--;
    }

    private static void AppendIndices(List<int> list, int count)
    {
        for (int i = 0; i < count; i++) list.Add(i);
    }
}
