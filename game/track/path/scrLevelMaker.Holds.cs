namespace Tessaroon;

/// <summary>The strips of the hold tiles.</summary>
public sealed partial class scrLevelMaker
{
    private const string HoldContainerName = "Hold Container";
    private const int HoldQueue = 2900;

    public SceneObject? holdContainer;
    public List<SceneObject> holdGOs = [];
    public Material? holdMaterial;

    /// <summary>Tiles whose strips are outdated; null if all strips must be created again, as outside the editor.</summary>
    private TrackStretch? staleStrips;

    /// <summary>
    /// Creates the strips again; after an edit, only those whose tiles have changed. <paramref name="unfillHolds"/> starts the
    /// animation in which they empty.
    /// </summary>
    public void DrawHolds(bool unfillHolds)
    {
        holdContainer = World.FindObject(HoldContainerName) ?? new SceneObject(HoldContainerName);
        holdMaterial ??= NewHoldMaterial();
        bool isEdit = setup.IsEditing && controller.paused && !unfillHolds;
        TrackStretch stale = isEdit && staleStrips is { } known ? known : TrackStretch.All;
        staleStrips = isEdit ? TrackStretch.None : null;
        holdGOs.RemoveAll(hold => RemoveStrip(hold, stale));
        for (int i = stale.First; i <= Math.Min(stale.Last, listFloors.Count - 1); i++)
            if (listFloors[i].holdLength >= 0) DrawStrip(listFloors[i], unfillHolds);
    }

    internal void StripsChangeOn(TrackStretch tiles) => staleStrips = staleStrips?.With(tiles);

    private static bool RemoveStrip(SceneObject hold, TrackStretch stale)
    {
        if (hold.Exists() && hold.Get<scrHoldRenderer>() is { } strip && strip.startFloor.Exists()
            && (strip.startFloor.seqID < stale.First || strip.startFloor.seqID > stale.Last))
        {
            strip.FollowTiles();
            return false;
        }
        hold.Destroy(atOnce: true);
        return true;
    }

    private void DrawStrip(scrFloor floor, bool isUnfilled)
    {
        scrHoldRenderer strip = NewStrip(floor);
        holdGOs.Add(strip.Object);
        strip.CreateMesh();
        if (isUnfilled) strip.Unfill(withHoldTiming: true);
        if (isLevelEditor && controller.paused) return;
        // Enable the tiles at both ends until they leave the view.
        floor.Enabled = true;
        if (floor.nextfloor.Exists()) floor.nextfloor.Enabled = true;
    }

    private Material NewHoldMaterial()
    {
        var material = new Material(gc.holdShader!) { RenderQueue = HoldQueue };
        material.SetTexture("_MainTex", lm2.holdTex);
        return material;
    }

    private scrHoldRenderer NewStrip(scrFloor floor)
    {
        var holder = new SceneObject("Hold", holdContainer!.Transform);
        var renderer = holder.Add<MeshRenderer>();
        renderer.Mesh = new Mesh("hold") { OnlyUser = renderer };
        renderer.Material = holdMaterial!.Clone();
        var strip = new scrHoldRenderer { startFloor = floor, m_mesh = renderer.Mesh, m_meshRenderer = renderer };
        holder.Add(strip);
        return floor.holdRenderer = strip;
    }
}
