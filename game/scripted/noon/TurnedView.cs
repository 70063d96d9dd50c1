namespace Tessaroon;

/// <summary>
/// Looks ahead along the path, and is upside down from the end of the first turn of the <see cref="SkyWheel"/> to the end of the
/// second, unless effects are reduced.
/// </summary>
public sealed class TurnedView(float turnOverBeat = 999, float turnBackBeat = 999) : StoryPiece
{
    private const float LookAheadDistance = 2.25f;

    public override void RegisterActions()
    {
        mb(-101, () => SetCamera(LookAheadDistance, 0), turnOverBeat);
        // While the view is upside down, the path at first leads to the left, which is the right of the turned screen.
        mb(turnOverBeat, () => SetCamera(-LookAheadDistance, lowVfx ? 0 : 180), turnBackBeat);
        mb(turnBackBeat, () => SetCamera(LookAheadDistance, 0), 999);
    }

    private void SetCamera(float x, float rollDeg)
    {
        Transform camera = level.camy.Transform;
        camera.Parent!.Position = new Vector3(x, 0, 0);
        camera.EulerDeg = new Vector3(0, 0, rollDeg);
    }
}
