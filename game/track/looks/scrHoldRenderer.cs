namespace Tessaroon;

/// <summary>
/// Draws the strip of a hold tile, which follows the orbit around its turns to the next tile, fills while the key is
/// held and empties when it is let go too early. The shader places the strip, so moving tiles rebuild no mesh.
/// </summary>
public sealed partial class scrHoldRenderer : QuorBase
{
    private const int OrderAboveTile = 200;

    public scrFloor startFloor = null!;
    /// <summary>The tiles that the strip's start and end take width and opacity from.</summary>
    public scrFloor? headFloor;
    public scrFloor? tailFloor;
    public Mesh? m_mesh;
    public MeshRenderer? m_meshRenderer;
    public Bounds meshBounds;
    public Texture? tex;
    /// <summary>Builds the strip at the start from the object's own mesh.</summary>
    public bool autoGenerate;
    /// <summary>The colour of the planet that fills the strip.</summary>
    public Color touchColor;
    /// <summary>Of the strip, from the extend animation of the track.</summary>
    public float extendAlp = 1;

    private (int? Head, int Start, int? Tail) lastPlaces;

    public override void Start()
    {
        if (startFloor.showHoldTiming && !endCircle.Exists()) CreateEndCircle();
        if (m_meshRenderer.Exists())
        {
            m_meshRenderer.SortingLayerName = "FloorCover";
            LieAboveTile();
            if (QelC.hidePemmelGimmicks) m_meshRenderer.Enabled = false;
        }
        if (autoGenerate) GenerateFromOwnMesh();
        FindNeighbours();
    }

    public override void Update()
    {
        FollowExtending();
        if (!headFloor.Exists() || !tailFloor.Exists()) return;
        if (HaveTilesMoved()) UpdateMesh();
        if (unfilling) ContinueEmptying();
        // Strips out of view rest; one that is switched off waits for its tiles to show again.
        else if (m_meshRenderer is not { Enabled: true, IsVisible: false })
            UpdateColor(touchColor, startFloor.holdCompletionEased);
        if (hit) ContinueFlash();
    }

    /// <summary>After an edit that has moved the tiles along.</summary>
    public void FollowTiles()
    {
        LieAboveTile();
        if (HaveTilesMoved()) UpdateMesh();
    }

    /// <summary>How full the strip is, and with which colour; a clear colour keeps the last one.</summary>
    public void UpdateColor(Color holdColor, float percentageToColor)
    {
        if (!m_mesh.Exists() || !m_meshRenderer.Exists() || !tailFloor.Exists()) return;
        scrFloor head = headFloor.OrNull() ?? startFloor;
        m_meshRenderer.Enabled = !QelC.hidePemmelGimmicks && (IsShown(head) || IsShown(tailFloor));
        if (!m_meshRenderer.Enabled) return;
        Material material = m_meshRenderer.Material;
        if (!holdColor.IsNear(Color.Clear)) touchColor = holdColor;
        material.SetColor(fillColor, touchColor);
        material.SetFloat(completion, percentageToColor);
        float strip = extendAlp * startFloor.holdOpacity;
        scrFloor tail = tailFloor is { freeroam: true, freeroamFloors: [var cell, ..] } ? cell : tailFloor;
        material.SetFloat(startAlpha, strip * head.opacity);
        material.SetFloat(endAlpha, strip * tail.opacity);
        if (startFloor.showHoldTiming && !unfilling) UpdateEndCircle();
    }

    /// <summary>Called each frame by the planet that circles, with its eased progress.</summary>
    public void UpdateColor(float percentageToColor) => UpdateColor(touchColor, percentageToColor);

    private void LieAboveTile()
    {
        if (m_meshRenderer.Exists()) m_meshRenderer.SortingOrder = startFloor.floorRenderer.SortingOrder + OrderAboveTile;
    }

    private bool HaveTilesMoved()
    {
        (int?, int, int?) places = (headFloor?.Transform.Version, startFloor.Transform.Version, tailFloor?.Transform.Version);
        if (places == lastPlaces) return false;
        lastPlaces = places;
        return true;
    }

    private static bool IsShown(scrFloor floor) => floor.opacity > 0 && floor.floorRenderer.Transform.LocalScale.X > 0;

    private void FindNeighbours()
    {
        headFloor = startFloor.prevfloor;
        tailFloor = startFloor.nextfloor;
    }

    /// <summary>While the next tile grows out of this one, so does the strip.</summary>
    private void FollowExtending()
    {
        if (startFloor.extendAnim == 0)
        {
            tailFloor = startFloor;
            extendAlp = 0;
        }
        else if (startFloor.nextfloor.OrNull() is { extendAnim: > 0 } next)
        {
            tailFloor = next;
            extendAlp = next.extendAnim;
        }
    }

    private void GenerateFromOwnMesh()
    {
        m_meshRenderer ??= Get<MeshRenderer>()!;
        m_mesh = m_meshRenderer.Mesh;
        m_meshRenderer.Material.SetTexture("_MainTex", tex);
        m_meshRenderer.Material.RenderQueue = 2900;
        CreateMesh();
    }
}
