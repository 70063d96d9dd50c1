namespace Tessaroon;

/// <summary>The bands along both sides of a tile in which its shadow falls; the ends stay free for the neighbours.</summary>
public partial class FloorMesh
{
    /// <summary>
    /// The shadow bands on the outer side of the corner (cw) and on the inner side (ccw). Each has an outer edge, the tile's
    /// edge, and the connections between them.
    /// </summary>
    private static readonly List<Vector2> cwShadowPolygon0 = [];
    private static readonly List<Vector2> cwShadowPolygon1 = [];
    private static readonly List<int> cwShadowPolygonConn = [];
    private static readonly List<Vector2> ccwShadowPolygon0 = [];
    private static readonly List<Vector2> ccwShadowPolygon1 = [];
    private static readonly List<int> ccwShadowPolygonConn = [];
    /// <summary>Set where the inner band shrinks to a diamond: how much of the shadow is missing at its tip.</summary>
    private static float diamondShadowOuterVertexDistance;

    private static void ClearShadows()
    {
        cwShadowPolygon0.Clear();
        cwShadowPolygon1.Clear();
        cwShadowPolygonConn.Clear();
        ccwShadowPolygon0.Clear();
        ccwShadowPolygon1.Clear();
        ccwShadowPolygonConn.Clear();
        diamondShadowOuterVertexDistance = 0;
    }

    private void BuildShadows()
    {
        Vector2 startInner = OuterShadowCorner(startMore, startArmTip), endInner = OuterShadowCorner(endLess, endArmTip);
        Vector2 startOuter = OuterShadowCorner(startLess, startArmTip), endOuter = OuterShadowCorner(endMore, endArmTip);
        if (piAngle)
        {
            Utils.AddMany(ccwShadowPolygon0, startInner, endInner);
            Utils.AddMany(ccwShadowPolygonConn, 0, OpenEnd);
            Utils.AddMany(ccwShadowPolygon1, startMore, endLess);
            Utils.AddMany(cwShadowPolygon0, endOuter, startOuter);
            Utils.AddMany(cwShadowPolygonConn, 0, OpenEnd);
            Utils.AddMany(cwShadowPolygon1, endMore, startLess);
            return;
        }
        if (!pathOverlaps && !zeroAngle) BuildInnerShadow(startInner, endInner);
        BuildOuterShadow(startOuter, endOuter);
    }

    private static void BuildInnerShadow(Vector2 startInner, Vector2 endInner)
    {
        Vector2 tip = GetLineIntersection(new Segment(endArmTip, endLess), new Segment(startArmTip, startMore));
        if ((tip - endLess).Length() < shadowWidth)
        {
            Utils.AddMany(ccwShadowPolygon0, startMore, tip, endLess);
            Utils.AddMany(ccwShadowPolygonConn, 0, 0);
            ccwShadowPolygon1.Add(ccwIntersection);
            diamondShadowOuterVertexDistance = 1 - (ccwIntersection - tip).Length() / shadowWidth;
            return;
        }
        Vector2 corner = GetLineIntersection(EdgeTowardsCentre(startInner, angleB), EdgeTowardsCentre(endInner, angleA));
        Utils.AddMany(ccwShadowPolygon0, startInner, corner, endInner);
        Utils.AddMany(ccwShadowPolygonConn, 0, 1);
        Utils.AddMany(ccwShadowPolygon1, startMore, ccwIntersection, endLess);
    }

    private void BuildOuterShadow(Vector2 startOuter, Vector2 endOuter)
    {
        bool isRound = cwCornerPoints.Length > 1;
        Vector2[] arc = CreateCircleArc(cornerCentre, ModAngle360(angleA + leftTurn), ModAngle360(angleB + rightTurn),
            isRound ? cornerCenterRadius + shadowWidth : shadowWidth, cornerPointCount, out _);
        cwShadowPolygon0.Add(endOuter);
        cwShadowPolygon0.AddRange(arc);
        cwShadowPolygon0.Add(startOuter);
        cwShadowPolygonConn.Add(0);
        for (int i = 0; i < arc.Length; i++) cwShadowPolygonConn.Add(isRound ? 1 + i : 1);
        cwShadowPolygon1.Add(endMore);
        cwShadowPolygon1.AddRange(cwCornerPoints);
        cwShadowPolygon1.Add(startLess);
    }

    /// <summary>The outer end of the shadow band at a corner of an arm's end.</summary>
    private static Vector2 OuterShadowCorner(Vector2 corner, Vector2 armEnd) => corner + shadowWidth * NormalizeOrZero(corner - armEnd);
}
