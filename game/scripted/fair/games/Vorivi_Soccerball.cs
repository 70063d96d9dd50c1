using System.Numerics;

namespace Tessaroon;

/// <summary>A ball on its tile, and the goal that waits where it flies if the kick is perfect.</summary>
public sealed class Vorivi_Soccerball(Vorivi_Sprite ball, scrFloor floor)
{
    public readonly Vorivi_Sprite ball = ball;
    public readonly scrFloor floor = floor;
    public Transform place => ball.Transform.Parent!;
    public bool kicked, scored;
    /// <summary>Play began here or behind it: nobody can be asked for it.</summary>
    public bool isOut;

    public void Fly(BallFlight flight, float speed)
    {
        TweenGroup moves = Tweens.Group().Append(place.MoveTo(place.Position + new Vector3(flight.First, 0), flight.FirstSeconds * speed,
            flight.SecondSeconds > 0 ? Ease.Linear : Ease.OutCubic));
        if (flight.SecondSeconds > 0)
            moves.Append(place.MoveTo(place.Position + new Vector3(flight.Way, 0), flight.SecondSeconds * speed, Ease.OutCubic));
        moves.OnUnpausedTime();
        place.TurnBy(flight.TurnDeg, (flight.FirstSeconds + flight.SecondSeconds) * speed, Ease.OutCubic).OnUnpausedTime();
    }
}
