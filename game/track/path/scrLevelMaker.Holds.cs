namespace Tessaroon;

/// <summary>The strips of the hold tiles.</summary>
public sealed partial class scrLevelMaker
{
    private const string HoldContainerName = "Hold Container";
    private const int HoldRenderQueue = 2900;

    public SceneObject? holdContainer;
    public List<SceneObject> holdGOs = [];
    private Material? holdMaterial;

    /// <summary>Tiles whose strips are outdated; null if all strips must be created again, as outside the editor.</summary>
    private TileInterval? outdatedHolds;

    /// <summary>
    /// Creates the strips again; after an edit, only those whose tiles have changed. <paramref name="unfillHolds"/> starts the
    /// animation in which they empty.
    /// </summary>
    public void DrawHolds(bool unfillHolds)
    {
        holdContainer = World.FindObject(HoldContainerName) ?? new SceneObject(HoldContainerName);
        holdMaterial ??= MakeHoldMaterial();
        bool isEdit = setup.IsEditing && controller.paused && !unfillHolds;
        TileInterval outdated = isEdit && outdatedHolds is { } known ? known : TileInterval.All;
        outdatedHolds = isEdit ? TileInterval.None : null;
        holdGOs.RemoveAll(hold => RemoveIfOutdated(hold, outdated));
        for (int i = outdated.First; i <= Math.Min(outdated.Last, listFloors.Count - 1); i++)
            if (listFloors[i].holdLength >= 0) AddHold(listFloors[i], unfillHolds);
    }

    internal void MarkHoldsOutdated(TileInterval tiles) => outdatedHolds = outdatedHolds?.Union(tiles);

    private static bool RemoveIfOutdated(SceneObject hold, TileInterval outdated)
    {
        if (hold.Exists() && hold.Get<scrHoldRenderer>() is { } strip && strip.startFloor.Exists()
            && (strip.startFloor.seqID < outdated.First || strip.startFloor.seqID > outdated.Last))
        {
            strip.SyncWithTiles();
            return false;
        }
        hold.Destroy(atOnce: true);
        return true;
    }

    private void AddHold(scrFloor floor, bool unfills)
    {
        scrHoldRenderer strip = MakeHoldRenderer(floor);
        holdGOs.Add(strip.Object);
        strip.CreateMesh();
        if (unfills) strip.Unfill(withHoldTiming: true);
        if (isLevelEditor && controller.paused) return;
        // Enable the tiles at both ends until they leave the view.
        floor.Enabled = true;
        if (floor.nextfloor.Exists()) floor.nextfloor.Enabled = true;
    }

    private Material MakeHoldMaterial()
    {
        var material = new Material(gc.holdShader!) { RenderQueue = HoldRenderQueue };
        material.SetTexture("_MainTex", lm2.holdTex);
        return material;
    }

    private scrHoldRenderer MakeHoldRenderer(scrFloor floor)
    {
        var holder = new SceneObject("Hold", holdContainer!.Transform);
        var renderer = holder.Add<MeshRenderer>();
        renderer.Mesh = new Mesh("hold") { OnlyRenderer = renderer };
        renderer.Material = holdMaterial!.Clone();
        var strip = new scrHoldRenderer { startFloor = floor, m_mesh = renderer.Mesh, m_meshRenderer = renderer };
        holder.Add(strip);
        return floor.holdRenderer = strip;
    }
}
