namespace Tessaroon;

/// <summary>The camera comes nearer beat by beat, and a straight path curls up.</summary>
public sealed class TrailerScene2 : TrailerScene
{
    private protected override string PlanName => "trailer-road";

    public override void OnCreate()
    {
        base.OnCreate();
        // Levels don't zoom in with the countdown, but this shot does.
        GCS.DisableAllZooming = false;
        Add<scrCountdownZoom>();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        GCS.DisableAllZooming = true;
    }

    private protected override void RegisterActions()
    {
        var path = new CurlingPath(this);
        mb(2, path.Curl, -1);
        mpf(-1, path.UpdateTiles, 999);
    }
}
