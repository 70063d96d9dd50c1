namespace Tessaroon;

/// <summary>
/// Draws the strip of a hold, which follows the orbit around its turns to the next tile, and fills while the planets are on it.
/// The shader positions the strip, so moving tiles don't need a new mesh.
/// </summary>
public sealed class scrHoldRenderer : QuorBase
{
    private const int SortingOrderAboveTile = 200;

    public scrFloor startFloor = null!;
    /// <summary>The tiles from which the start and the end of the strip take width and opacity.</summary>
    public scrFloor? headFloor;
    public scrFloor? tailFloor;
    public Mesh? m_mesh;
    public MeshRenderer? m_meshRenderer;
    public Bounds meshBounds;
    public Texture? tex;
    /// <summary>Whether to build the strip at the start, in the mesh of this object's own renderer.</summary>
    public bool autoGenerate;
    /// <summary>The colour of the planet that fills the strip.</summary>
    public Color touchColor;
    /// <summary>Opacity of the strip during the track's Extend animation.</summary>
    public float extendAlp = 1;

    private (int? Head, int Start, int? Tail) lastTransformVersions;

    // The strip's mesh, which is built once, and the values with which the shader positions it along the orbit.
    private const int SegmentsPerTurn = 100;
    private const float HoldWidth = 0.4f;
    private const float TwoPi = 2 * MathF.PI;
    private const double Epsilon = 1e-6;

    private static readonly int numVertsId = Shader.PropertyId("_NumVerts"), directionId = Shader.PropertyId("_CCW");
    private static readonly int startTileSizeId = Shader.PropertyId("_StartTileSize"),
        endTileSizeId = Shader.PropertyId("_EndTileSize");
    private static readonly int entryAngleId = Shader.PropertyId("_EntryAngle"), angleLengthId = Shader.PropertyId("_AngleLength");
    private static readonly int holdWidthId = Shader.PropertyId("_HoldWidth"), completionId = Shader.PropertyId("_Completion");
    private static readonly int startAlphaId = Shader.PropertyId("_StartAlpha"), endAlphaId = Shader.PropertyId("_EndAlpha");
    private static readonly int startPositionId = Shader.PropertyId("_StartPosition"),
        endPositionId = Shader.PropertyId("_EndPosition");
    private static readonly int startWidthId = Shader.PropertyId("_StartWidth"), endWidthId = Shader.PropertyId("_EndWidth");
    private static readonly int fillColorId = Shader.PropertyId("_FillColor");

    /// <summary>The angle that the planets turn during the whole hold. A full turn from entry to exit may count as 0.</summary>
    public float totalAngleLength;
    /// <summary>Full turns added because a larger ring would otherwise reach the next tile immediately.</summary>
    public int addedLoops;
    /// <summary>-1 for strips that run counter-clockwise.</summary>
    public float isCCWMult = 1;

    private const int MaxSegments = 20_000;

    // For the animation in which the strip empties, and for the circle that closes in on the next tile at the end of a hold if
    // timing is shown.
    private const int CirclePointCount = 33;
    private const float MaxCircleRadius = 1.8f, MinCircleRadius = 0.3f;
    private const float FadeSeconds = 0.4f;
    private const float FinishDelaySeconds = 0.1f;

    /// <summary>Whether the flash at the end of the hold is running.</summary>
    public bool hit;
    public bool unfilling;
    public float unfillStartTime;
    public float unfillStartVal;
    public float unfillVal;
    public float tweenLength = 0.8f;
    public LineRenderer? endCircle;
    /// <summary>The circle closes in during this last part of the hold, in radians.</summary>
    public float earlyAngle = 2 * MathF.PI;
    public float perc;
    /// <summary>Radius and opacity of the circle.</summary>
    public float rad;
    public float alp;

    public override void Start()
    {
        if (startFloor.showHoldTiming && !endCircle.Exists()) CreateEndCircle();
        if (m_meshRenderer.Exists())
        {
            m_meshRenderer.SortingLayerName = "FloorCover";
            UpdateSortingOrder();
            if (QelC.hidePemmelGimmicks) m_meshRenderer.Enabled = false;
        }
        if (autoGenerate) CreateMeshOnOwnRenderer();
        FindNeighbours();
    }

    public override void Update()
    {
        UpdateExtendAlpha();
        if (!headFloor.Exists() || !tailFloor.Exists()) return;
        if (HaveTilesMoved()) UpdateMesh();
        if (unfilling) UpdateUnfilling();
        // Colour and opacity of strips out of view aren't updated. Those of disabled strips are, because they must reappear with
        // their tiles.
        else if (m_meshRenderer is not { Enabled: true, IsVisible: false })
            UpdateColor(touchColor, startFloor.holdCompletionEased);
        if (hit) UpdateEndFlash();
    }

    /// <summary>Catches up with the tiles, which may have faded while the strip was out of view.</summary>
    public override void OnVisible() => UpdateColor(startFloor.holdCompletionEased);

    /// <summary>Called after an edit that may have moved the tiles.</summary>
    public void SyncWithTiles()
    {
        UpdateSortingOrder();
        if (HaveTilesMoved()) UpdateMesh();
    }

    /// <summary>Sets how full the strip is, and its colour. A clear colour keeps the last one.</summary>
    public void UpdateColor(Color holdColor, float percentageToColor)
    {
        if (!m_mesh.Exists() || !m_meshRenderer.Exists() || !tailFloor.Exists()) return;
        scrFloor head = headFloor.OrNull() ?? startFloor;
        m_meshRenderer.Enabled = !QelC.hidePemmelGimmicks && (IsShown(head) || IsShown(tailFloor));
        if (!m_meshRenderer.Enabled) return;
        Material material = m_meshRenderer.Material;
        if (!holdColor.IsNear(Color.Clear)) touchColor = holdColor;
        material.SetColor(fillColorId, touchColor);
        material.SetFloat(completionId, percentageToColor);
        float stripAlpha = extendAlp * startFloor.holdOpacity;
        scrFloor tail = tailFloor is { freeroam: true, freeroamFloors: [var cell, ..] } ? cell : tailFloor;
        material.SetFloat(startAlphaId, stripAlpha * head.opacity);
        material.SetFloat(endAlphaId, stripAlpha * tail.opacity);
        if (startFloor.showHoldTiming && !unfilling) UpdateEndCircle();
    }

    /// <summary>Called each frame while the planets are on the hold, with their eased progress.</summary>
    public void UpdateColor(float percentageToColor) => UpdateColor(touchColor, percentageToColor);

    private void UpdateSortingOrder()
    {
        if (m_meshRenderer.Exists()) m_meshRenderer.SortingOrder = startFloor.floorRenderer.SortingOrder + SortingOrderAboveTile;
    }

    private bool HaveTilesMoved()
    {
        (int?, int, int?) transformVersions =
            (headFloor?.Transform.MatrixVersion, startFloor.Transform.MatrixVersion, tailFloor?.Transform.MatrixVersion);
        if (transformVersions == lastTransformVersions) return false;
        lastTransformVersions = transformVersions;
        return true;
    }

    private static bool IsShown(scrFloor floor) => floor.opacity > 0 && floor.floorRenderer.Transform.LocalScale.X > 0;

    private void FindNeighbours()
    {
        headFloor = startFloor.prevfloor;
        tailFloor = startFloor.nextfloor;
    }

    /// <summary>Fades the strip in while the next tile grows out of this one, or shows it immediately if it doesn't.</summary>
    private void UpdateExtendAlpha()
    {
        if (startFloor.extendAnim == 0) extendAlp = 0;
        else if (startFloor.nextfloor.OrNull() is { extendAnim: not 0 and var extendProgress }) extendAlp = extendProgress < 0 ? 1 : extendProgress;
    }

    private void CreateMeshOnOwnRenderer()
    {
        m_meshRenderer ??= Get<MeshRenderer>()!;
        m_mesh = m_meshRenderer.Mesh;
        m_meshRenderer.Material.SetTexture("_MainTex", tex);
        m_meshRenderer.Material.RenderQueue = 2900;
        CreateMesh();
    }

    public void CreateMesh()
    {
        if (startFloor.midSpin) return;
        FindNeighbours();
        totalAngleLength = HoldAngleRad();
        earlyAngle = MathF.Min(earlyAngle, totalAngleLength);
        if (!m_mesh.Exists() || !m_meshRenderer.Exists() || !tailFloor.Exists()) return;
        isCCWMult = startFloor.isCCW != GCS.FOOL_SWIRL ? -1 : 1;
        float length = StripAngleRad();
        BuildStrip(m_mesh, (int)MathF.Floor(length / TwoPi * SegmentsPerTurn));

        Material material = m_meshRenderer.Material;
        material.SetInt(numVertsId, m_mesh.Positions.Length);
        material.SetFloat(directionId, isCCWMult);
        material.SetFloat(entryAngleId, (float)startFloor.entryangle);
        material.SetFloat(angleLengthId, length);
        material.SetFloat(holdWidthId, HoldWidth);
        UpdateMesh();
        UpdateColor(0);
    }

    /// <summary>Adjusts the strip to the current positions of its tiles.</summary>
    public void UpdateMesh()
    {
        if (!m_mesh.Exists() || !m_meshRenderer.Exists() || !tailFloor.Exists()) return;
        scrFloor head = headFloor.OrNull() ?? startFloor;
        Vector3 start = startFloor.Transform.Position, tail = tailFloor.Transform.Position, headPosition = head.Transform.Position;
        float tileSize = controller.tileSize, endSize = tileSize * tailFloor.radiusScale;
        Vector3 end = tail - scrMisc.getVectorFromAngle(startFloor.exitangle, endSize);
        Material material = m_meshRenderer.Material;
        material.SetFloat(startTileSizeId, tileSize * startFloor.radiusScale);
        material.SetFloat(endTileSizeId, endSize);
        material.SetVector(startPositionId, new Vector4(start, 1));
        material.SetVector(endPositionId, new Vector4(end, 1));
        material.SetFloat(startWidthId, head.floorRenderer.Transform.LocalScale.X);
        material.SetFloat(endWidthId, tailFloor.floorRenderer.Transform.LocalScale.X);

        // All vertices are at the origin until the shader moves them, so set the bounds by hand.
        var margin = new Vector3(2.5f);
        Vector3 middle = (headPosition + tail) / 2, half = new(0.5f);
        Vector3 min = Vector3.Min(Vector3.Min(headPosition, start), Vector3.Min(tail, middle - half));
        Vector3 max = Vector3.Max(Vector3.Max(headPosition, start), Vector3.Max(tail, middle + half));
        m_mesh.Bounds = meshBounds = new Bounds(min - margin, max + margin);
    }

    /// <summary>Updates the strip after the tile's direction was reversed.</summary>
    public void UpdateFoolDir()
    {
        isCCWMult = startFloor.isCCW ? -1 : 1;
        m_meshRenderer?.Material.SetFloat(directionId, isCCWMult);
        UpdateMesh();
    }

    private double PlanetTurnRad() =>
        scrMisc.GetAngleMoved(startFloor.entryangle, startFloor.exitangle, startFloor.isCCW == GCS.FOOL_SWIRL);

    private float HoldAngleRad()
    {
        if (!controller.gameworld) return (2 * startFloor.holdLength + 1) * MathF.PI;
        float angle = (float)(PlanetTurnRad() - scrMisc.GetInverseAnglePerBeatMultiplanet(startFloor.numPlanets));
        if (startFloor.numPlanets > 2 && angle < 0.001f)
        {
            addedLoops++;
            angle += TwoPi;
        }
        return angle + startFloor.holdLength * TwoPi;
    }

    private float StripAngleRad()
    {
        double turn = PlanetTurnRad();
        if (Math.Abs(turn) <= Epsilon || Math.Abs(turn) >= 6.28318452835083) turn = TwoPi;
        return (float)turn + (startFloor.holdLength + addedLoops) * TwoPi;
    }

    /// <summary>
    /// Creates pairs of vertices that only contain their index, their side and their position along the orbit, in turns.
    /// </summary>
    private static void BuildStrip(Mesh mesh, int segments)
    {
        // Level files may contain holds of any length, but nobody sees the strip of a very long one to its end.
        segments = Math.Min(segments, MaxSegments);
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

    /// <summary>Starts the flash at the end of a hold, if timing is shown.</summary>
    public void Hit()
    {
        if (!startFloor.showHoldTiming || hit) return;
        hit = true;
        StoreUnfillStart();
        FadeOutEndCircle();
    }

    /// <summary>Empties the strip, for example when a hold in a menu is released.</summary>
    public void Unfill(bool withHoldTiming)
    {
        unfilling = true;
        StoreUnfillStart();
        if (!startFloor.showHoldTiming) return;
        if (withHoldTiming) FadeOutEndCircle();
        else (rad, alp) = (1, 0);
    }

    public void CreateEndCircle()
    {
        endCircle = Add<LineRenderer>();
        endCircle.Material = new Material("Sprites/Default");
        endCircle.IsInWorldSpace = true;
        endCircle.SortingLayerName = "Floor";
        endCircle.SortingOrder = startFloor.floorRenderer.SortingOrder + 5;
        endCircle.StartWidth = endCircle.EndWidth = 0.06f;
        for (int i = 0; i < CirclePointCount; i++) endCircle.Points.Add(default);
    }

    public void DrawEndCircle(Color color, float radius)
    {
        if (QelC.hidePemmelGimmicks || !endCircle.Exists() || !tailFloor.Exists()) return;
        endCircle.Enabled = true;
        endCircle.StartColor = endCircle.EndColor = color;
        Vector3 centre = tailFloor.Transform.Position;
        for (int i = 0; i < CirclePointCount; i++)
        {
            (float sin, float cos) = MathF.SinCos((float)i / (CirclePointCount - 1) * TwoPi);
            endCircle.Points[i] = centre + new Vector3(cos, sin, 0) * radius;
        }
    }

    private void StoreUnfillStart()
    {
        unfillStartTime = (float)Time.Now;
        unfillStartVal = startFloor.holdCompletionEased;
    }

    /// <summary>Widens the circle and fades it out.</summary>
    private void FadeOutEndCircle()
    {
        Tweens.To(() => rad, value => rad = value, MaxCircleRadius, FadeSeconds).WithEase(Ease.OutCubic).WithTarget(this);
        Tweens.To(() => alp, value => alp = value, 0, FadeSeconds).WithEase(Ease.Linear).WithTarget(this);
    }

    private void UpdateUnfilling()
    {
        float elapsedSeconds = (float)Time.Now - unfillStartTime;
        perc = Numbers.Clamp01(elapsedSeconds / tweenLength);
        unfillVal = Eases.Between(unfillStartVal, 0, perc, Ease.OutCubic);
        startFloor.holdCompletionEased = 0;
        UpdateColor(touchColor, unfillVal);
        if (startFloor.showHoldTiming) DrawEndCircle(Color.White.WithAlpha(alp), rad);
        unfilling = elapsedSeconds <= tweenLength + FinishDelaySeconds;
    }

    private void UpdateEndFlash()
    {
        DrawEndCircle(Color.White.WithAlpha(alp), rad);
        hit = (float)Time.Now - unfillStartTime <= tweenLength + FinishDelaySeconds;
    }

    private void UpdateEndCircle()
    {
        if (!endCircle.Exists()) CreateEndCircle();
        float holdProgress = startFloor.holdCompletion;
        if (holdProgress is >= 1 or <= 0)
        {
            endCircle!.Enabled = false;
            return;
        }
        float lengthRatio = totalAngleLength / earlyAngle;
        perc = Numbers.Clamp01(holdProgress * lengthRatio - (lengthRatio - 1));
        rad = Eases.Between(MaxCircleRadius, MinCircleRadius, perc, Ease.InQuad);
        alp = Eases.Between(0, 1, perc, Ease.OutQuad);
        DrawEndCircle(Color.White.WithAlpha(alp), rad);
    }
}
