namespace Tessaroon;

/// <summary>
/// Looks ahead along the path, and is upside down from the end of the first turn of the <see cref="SkyWheel"/> to the end of the
/// second, unless effects are reduced.
/// </summary>
public sealed class TurnedView(float turnsOver = 999, float turnsBack = 999) : StoryPiece
{
    private const float Ahead = 2.25f;

    public override void WriteBeats()
    {
        mb(-101, () => Stand(Ahead, 0), turnsOver);
        // While the view is upside down, the path at first leads to the left, which is the right of the turned screen.
        mb(turnsOver, () => Stand(-Ahead, lowVfx ? 0 : 180), turnsBack);
        mb(turnsBack, () => Stand(Ahead, 0), 999);
    }

    private void Stand(float x, float rollDeg)
    {
        Transform camera = level.camy.Transform;
        camera.Parent!.Position = new Vector3(x, 0, 0);
        camera.EulerDeg = new Vector3(0, 0, rollDeg);
    }
}
