namespace Tessaroon;

/// <summary>
/// The geometry of a tile: two arms that start at its centre, a sharp inner corner and an outer one that may be round, as nested
/// polygons (the outline and rings that shrink to the arms' centre lines) with shadow bands along the sides. The lists contain
/// the last tile calculated, for <see cref="GenerateMesh"/> to read immediately.
/// </summary>
public partial class FloorMesh
{
    /// <summary>Length of the guides that define an edge line, as a share of the half width.</summary>
    private const float rayEpsilon = 0.01f;
    private const float shadowWidth = 0.11f;
    /// <summary>
    /// Minimum half width of an arm, as a share of its length. Thinner arms aren't built: rounding would tear their corners, and
    /// nobody would see them.
    /// </summary>
    private const float MinHalfWidthPerLength = 0.001f;
    /// <summary>How far the round back of a U-turn is moved away from its arm, as a share of the arm's length.</summary>
    private const float uTurnOffset = 1f / 12;

    private static readonly List<Vector2> mainPolygon0 = [];
    private static List<Vector2> mainPolygon1 = [];
    private static List<Vector2> mainPolygon2 = [];
    private static readonly List<Vector2> mainPolygon3 = [];

    /// <summary>For each point of a ring, the index of the point on the next inner ring that it is connected to.</summary>
    private static readonly List<int> mainPolygon0Conn = [];
    private static readonly List<int> mainPolygon1Conn = [];
    private static readonly List<int> mainPolygon2Conn = [];

    // Arm B is the start arm. Arm A, the end arm, is at most half a turn counter-clockwise from it.
    private static float angleA, angleB, halfWidth, armLength;
    private static int cornerPointCount;
    private static Vector2 startArmTip, endArmTip;
    // The corners at the ends of the arms: "more" is a quarter turn counter-clockwise from the arm, "less" on its other side.
    private static Vector2 startMore, startLess, endMore, endLess;
    private static Vector2 ccwIntersection, cwIntersection, cornerCentre;
    private static Vector2[] cwCornerPoints = [];
    private static bool zeroAngle, piAngle, isPathOverlapping;
    private static float roundness;

    private static float shortAngle, angleDifference, cornerCenterRadius, curvatureSliceAngle;
    private static int cornerPointIndex;
    private static bool pathOverlaps;
    private static Vector2 origin;

    /// <summary>Fills the polygons of a tile whose arms point to the given angles, in radians.</summary>
    private void GetPositions(float angle0, float angle1, float width, float length, int curvaturePoints)
    {
        SetUpArms(angle0, angle1, width, length, curvaturePoints);
        FindCorners();
        RoundOuterCorner();
        isPathOverlapping = (origin - startMore).Length() < (origin - ccwIntersection).Length();
        pathOverlaps = isPathOverlapping && !piAngle && !zeroAngle;

        ClearPolygons();
        cornerPointIndex = GeneratePolygon(mainPolygon0, roundCorners: true);
        if (zeroAngle) BuildUTurnRings();
        else if (pathOverlaps) BuildOverlappingRings();
        else BuildRings();
        BuildShadows();
    }

    private void SetUpArms(float angle0, float angle1, float width, float length, int curvaturePoints)
    {
        float a0 = ModAngle360(angle0), a1 = ModAngle360(angle1);
        (angleA, angleB) = ModAngle360(a1 - a0) < angle180 ? (a1, a0) : (a0, a1);
        halfWidth = width > length * MinHalfWidthPerLength ? width : 0;
        // At a right angle, arms that are exactly as long as half their width would end at the inner corner. Rounding would then
        // decide whether it sticks out, and the lines that cut it off would be parallel.
        armLength = MathF.Max(length, halfWidth * 1.001f);
        shortAngle = SmallestAngleBetweenTwoAngles(angleA, angleB);
        angleDifference = ModAngle360(angleA - angleB);
        zeroAngle = shortAngle < angleEpsilon;
        cornerPointCount = zeroAngle ? defaultCurvaturePoints : Math.Max(curvaturePoints, 3);
        piAngle = MathF.Abs(shortAngle - angle180) < angleEpsilon;

        origin = Vector2.Zero;
        if (zeroAngle)
        {
            origin = Utils.Add(origin, angleA, -armLength * uTurnOffset);
            armLength *= 1 + uTurnOffset;
        }
        startArmTip = Utils.Add(origin, angleB, armLength);
        endArmTip = Utils.Add(origin, angleA, armLength);
        startMore = Utils.Add(startArmTip, angleB + leftTurn, halfWidth);
        startLess = Utils.Add(startArmTip, angleB + rightTurn, halfWidth);
        endMore = Utils.Add(endArmTip, angleA + leftTurn, halfWidth);
        endLess = Utils.Add(endArmTip, angleA + rightTurn, halfWidth);
    }

    private void FindCorners()
    {
        ccwIntersection = cwIntersection = origin;
        if (zeroAngle || piAngle) return;
        ccwIntersection = GetLineIntersection(EdgeTowardsCentre(startMore, angleB), EdgeTowardsCentre(endLess, angleA));
        cwIntersection = GetLineIntersection(EdgeTowardsCentre(startLess, angleB), EdgeTowardsCentre(endMore, angleA));
    }

    private void RoundOuterCorner()
    {
        roundness = RoundnessOf(shortAngle);
        cornerCenterRadius = roundness * halfWidth;
        cornerCentre = cwIntersection + (origin - cwIntersection) * roundness;
        cwCornerPoints = angleDifference < angle120 - angleEpsilon
            ? CreateCircleArc(cornerCentre, ModAngle360(angleA + leftTurn), ModAngle360(angleB + rightTurn), cornerCenterRadius,
                cornerPointCount, out curvatureSliceAngle)
            : [cwIntersection];
    }

    /// <summary>The edge that runs from an arm's end towards the tile's centre.</summary>
    private static Segment EdgeTowardsCentre(Vector2 point, float armAngle) =>
        new(point, Utils.Add(point, armAngle + angle180, rayEpsilon * halfWidth));

    private static void ClearPolygons()
    {
        mainPolygon0.Clear();
        mainPolygon1.Clear();
        mainPolygon2.Clear();
        mainPolygon3.Clear();
        mainPolygon0Conn.Clear();
        mainPolygon1Conn.Clear();
        mainPolygon2Conn.Clear();
        ClearShadows();
    }

    /// <summary>
    /// Writes the outline with a round or sharp outer corner. Returns the index where that corner begins, or 0 for straight tiles
    /// and U-turns.
    /// </summary>
    private static int GeneratePolygon(List<Vector2> list, bool roundCorners)
    {
        ReadOnlySpan<Vector2> corner = roundCorners ? cwCornerPoints : [cwIntersection];
        if (piAngle)
        {
            Utils.AddMany(list, startMore, endLess, endMore, startLess);
            return 0;
        }
        if (zeroAngle)
        {
            list.Add(startMore);
            list.AddRange(corner);
            list.Add(endLess);
            return 0;
        }
        if (isPathOverlapping)
        {
            (Vector2 startCap, Vector2 bothCaps, Vector2 endCap) = FindCapIntersections();
            Utils.AddMany(list, startMore, endCap, endMore);
            list.AddRange(corner);
            Utils.AddMany(list, startLess, startCap, endLess, bothCaps);
            return 3;
        }
        Utils.AddMany(list, startMore, ccwIntersection, endLess, endMore);
        list.AddRange(corner);
        list.Add(startLess);
        return 4;
    }

    /// <summary>The intersections of each arm's end with the other arm's inner edge, and of both ends with each other.</summary>
    private static (Vector2 StartCap, Vector2 BothCaps, Vector2 EndCap) FindCapIntersections()
    {
        var startCap = new Segment(startLess, startMore);
        var endCap = new Segment(endLess, endMore);
        return (GetLineIntersection(startCap, EdgeTowardsCentre(endLess, angleA)), GetLineIntersection(startCap, endCap),
            GetLineIntersection(endCap, EdgeTowardsCentre(startMore, angleB)));
    }
}
