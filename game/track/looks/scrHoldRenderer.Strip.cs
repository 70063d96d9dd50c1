namespace Tessaroon;

/// <summary>The strip's mesh, built once, and the values by which the shader lays it along the orbit.</summary>
public sealed partial class scrHoldRenderer
{
    private const int SegmentsPerTurn = 100;
    private const float HoldWidth = 0.4f;
    private const float TwoPi = 2 * MathF.PI;
    private const double Epsilon = 1e-6;

    private static readonly int numVerts = Shader.PropertyId("_NumVerts"), direction = Shader.PropertyId("_CCW");
    private static readonly int startTileSize = Shader.PropertyId("_StartTileSize"),
        endTileSize = Shader.PropertyId("_EndTileSize");
    private static readonly int entryAngle = Shader.PropertyId("_EntryAngle"), angleLength = Shader.PropertyId("_AngleLength");
    private static readonly int holdWidth = Shader.PropertyId("_HoldWidth"), completion = Shader.PropertyId("_Completion");
    private static readonly int startAlpha = Shader.PropertyId("_StartAlpha"), endAlpha = Shader.PropertyId("_EndAlpha");
    private static readonly int startPosition = Shader.PropertyId("_StartPosition"),
        endPosition = Shader.PropertyId("_EndPosition");
    private static readonly int startWidth = Shader.PropertyId("_StartWidth"), endWidth = Shader.PropertyId("_EndWidth");
    private static readonly int fillColor = Shader.PropertyId("_FillColor");

    /// <summary>The angle of the whole hold, as the planets turn it.</summary>
    public float totalAngleLength;
    /// <summary>Turns added because a larger ring would reach the next tile at once.</summary>
    public int addedLoops;
    /// <summary>-1 for strips that run counter-clockwise.</summary>
    public float isCCWMult = 1;

    public void CreateMesh()
    {
        if (startFloor.midSpin) return;
        FindNeighbours();
        totalAngleLength = AngleOfHold();
        earlyAngle = MathF.Min(earlyAngle, totalAngleLength);
        if (!m_mesh.Exists() || !m_meshRenderer.Exists() || !tailFloor.Exists()) return;
        isCCWMult = startFloor.isCCW != GCS.FOOL_SWIRL ? -1 : 1;
        float length = AngleOfStrip();
        BuildStrip(m_mesh, (int)MathF.Floor(length / TwoPi * SegmentsPerTurn));

        Material material = m_meshRenderer.Material;
        material.SetInt(numVerts, m_mesh.Positions.Length);
        material.SetFloat(direction, isCCWMult);
        material.SetFloat(entryAngle, (float)startFloor.entryangle);
        material.SetFloat(angleLength, length);
        material.SetFloat(holdWidth, HoldWidth);
        UpdateMesh();
        UpdateColor(0);
    }

    /// <summary>Lays the strip between the tiles as they stand now.</summary>
    public void UpdateMesh()
    {
        if (!m_mesh.Exists() || !m_meshRenderer.Exists() || !tailFloor.Exists()) return;
        scrFloor head = headFloor.OrNull() ?? startFloor;
        Vector3 start = startFloor.Transform.Position, tail = tailFloor.Transform.Position, headPlace = head.Transform.Position;
        float tileSize = controller.tileSize, endSize = tileSize * tailFloor.radiusScale;
        Vector3 end = tail - scrMisc.getVectorFromAngle(startFloor.exitangle, endSize);
        Material material = m_meshRenderer.Material;
        material.SetFloat(startTileSize, tileSize * startFloor.radiusScale);
        material.SetFloat(endTileSize, endSize);
        material.SetVector(startPosition, new Vector4(start, 1));
        material.SetVector(endPosition, new Vector4(end, 1));
        material.SetFloat(startWidth, head.floorRenderer.Transform.LocalScale.X);
        material.SetFloat(endWidth, tailFloor.floorRenderer.Transform.LocalScale.X);

        // The vertices all lie at the origin until the shader moves them: the box must say where they will be.
        var margin = new Vector3(2.5f);
        Vector3 middle = (headPlace + tail) / 2, half = new(0.5f);
        Vector3 min = Vector3.Min(Vector3.Min(headPlace, start), Vector3.Min(tail, middle - half));
        Vector3 max = Vector3.Max(Vector3.Max(headPlace, start), Vector3.Max(tail, middle + half));
        m_mesh.Bounds = meshBounds = new Bounds(min - margin, max + margin);
    }

    /// <summary>Takes over the tile's direction after it was turned round.</summary>
    public void UpdateFoolDir()
    {
        isCCWMult = startFloor.isCCW ? -1 : 1;
        m_meshRenderer?.Material.SetFloat(direction, isCCWMult);
        UpdateMesh();
    }

    private double AngleMoved() =>
        scrMisc.GetAngleMoved(startFloor.entryangle, startFloor.exitangle, startFloor.isCCW == GCS.FOOL_SWIRL);

    private float AngleOfHold()
    {
        if (!controller.gameworld) return (2 * startFloor.holdLength + 1) * MathF.PI;
        float angle = (float)(AngleMoved() - scrMisc.GetInverseAnglePerBeatMultiplanet(startFloor.numPlanets));
        if (startFloor.numPlanets > 2 && angle < 0.001f)
        {
            addedLoops++;
            angle += TwoPi;
        }
        return angle + startFloor.holdLength * TwoPi;
    }

    private float AngleOfStrip()
    {
        double turn = AngleMoved();
        if (Math.Abs(turn) <= Epsilon || Math.Abs(turn) >= 6.28318452835083) turn = TwoPi;
        return (float)turn + (startFloor.holdLength + addedLoops) * TwoPi;
    }

    private const int MostSegments = 20_000;

    /// <summary>Pairs of vertices that carry nothing but their number and their share of a turn.</summary>
    private static void BuildStrip(Mesh mesh, int segments)
    {
        // A hold may last as long as its level file says; nobody sees its strip to the end.
        segments = Math.Min(segments, MostSegments);
        int count = 2 * segments + 2;
        mesh.Positions = new Vector3[count];
        mesh.Uv = new Vector2[count];
        mesh.Uv2 = new Vector2[count];
        mesh.Triangles = new int[6 * segments];
        for (int i = 0; i < count; i++)
        {
            mesh.Uv[i] = new Vector2(i % 2, i / 2 / (float)SegmentsPerTurn);
            mesh.Uv2[i] = new Vector2(i, 0);
        }
        for (int i = 0; i < segments; i++)
        {
            ReadOnlySpan<int> quad = [2 * i, 2 * i + 1, 2 * i + 2, 2 * i + 2, 2 * i + 1, 2 * i + 3];
            quad.CopyTo(mesh.Triangles.AsSpan(6 * i));
        }
        mesh.Upload();
    }
}
