namespace Tessaroon;

/// <summary>Zooms the camera in on each of the first beats.</summary>
public sealed class scrCountdownZoom : Component
{
    private const int LastBeat = 3;

    public scrConductor cond = null!;
    public scrCamera cam = null!;
    /// <summary>The last beat that was handled.</summary>
    public int counter = 99;

    public override void Start()
    {
        cond = scrConductor.instance!;
        cam = scrCamera.instance;
    }

    public override void Update()
    {
        if (GCS.lofiVersion || counter == cond.beatNumber) return;
        if (cond.beatNumber <= LastBeat)
        {
            if (GCS.DisableAllZooming) return;
            float size = 25 - 5 * cond.beatNumber;
            cam.setCamSizeLerp(size + 1, size, 1);
        }
        else if (cond.beatNumber != LastBeat + 1) return;
        counter = cond.beatNumber;
    }
}
