namespace Tessaroon;

/// <summary>The strips of the hold tiles.</summary>
public sealed partial class scrLevelMaker
{
    private const string HoldContainerName = "Hold Container";
    private const int HoldQueue = 2900;

    public SceneObject? holdContainer;
    public List<SceneObject> holdGOs = [];
    public Material? holdMaterial;

    /// <summary>Draws all strips anew; after a restart they empty first.</summary>
    public void DrawHolds(bool unfillHolds)
    {
        holdContainer = World.FindObject(HoldContainerName) ?? new SceneObject(HoldContainerName);
        holdMaterial ??= NewHoldMaterial();
        foreach (SceneObject hold in holdGOs) hold.Destroy(atOnce: true);
        holdGOs.Clear();
        foreach (scrFloor floor in listFloors)
        {
            if (floor.holdLength < 0) continue;
            scrHoldRenderer strip = NewStrip(floor);
            holdGOs.Add(strip.Object);
            strip.CreateMesh();
            if (unfillHolds) strip.Unfill(withHoldTiming: true);
            // The strip takes width and opacity from its neighbours, so both ends are awake until they leave the view.
            floor.Enabled = true;
            if (floor.nextfloor.Exists()) floor.nextfloor.Enabled = true;
        }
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
        renderer.Mesh = new Mesh("hold");
        renderer.Material = holdMaterial!.Clone();
        var strip = new scrHoldRenderer { startFloor = floor, m_mesh = renderer.Mesh, m_meshRenderer = renderer };
        holder.Add(strip);
        return floor.holdRenderer = strip;
    }
}
