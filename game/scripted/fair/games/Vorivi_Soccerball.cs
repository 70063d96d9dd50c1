using System.Numerics;

namespace Tessaroon;

/// <summary>A ball that waits on its tile for a kick.</summary>
public sealed class Vorivi_Soccerball(Vorivi_Sprite ball, scrFloor floor)
{
    public readonly Vorivi_Sprite ball = ball;
    public readonly scrFloor floor = floor;
    public Transform place => ball.Transform.Parent!;
    public bool kicked, scored;
    /// <summary>Whether the run started on the ball's tile or after it, so that the ball doesn't count.</summary>
    public bool isOut;

    public void Fly(BallFlight flight, float speed)
    {
        float first = flight.FirstSeconds * speed, second = flight.SecondSeconds * speed;
        Ease ease = second > 0 ? Ease.Linear : Ease.OutCubic;
        TweenGroup moves = Tweens.Group().Append(place.MoveTo(place.Position + new Vector3(flight.First, 0), first, ease))
            .Join(place.TurnBy(flight.FirstTurnDeg, first, ease));
        if (second > 0)
            moves.Append(place.MoveTo(place.Position + new Vector3(flight.Way, 0), second, Ease.OutCubic))
                .Join(place.TurnBy(flight.SecondTurnDeg, second, Ease.OutCubic));
        moves.OnUnpausedTime();
    }
}
