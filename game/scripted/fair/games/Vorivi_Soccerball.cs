using System.Numerics;

namespace Tessaroon;

/// <summary>A ball that waits on its tile for a kick.</summary>
public sealed class Vorivi_Soccerball(Vorivi_Sprite ball, scrFloor floor)
{
    public readonly Vorivi_Sprite ball = ball;
    public readonly scrFloor floor = floor;
    public Transform holder => ball.Transform.Parent!;
    public bool kicked, scored;
    /// <summary>Whether the run started on the ball's tile or after it, so that the ball doesn't count.</summary>
    public bool isSkipped;

    public void Fly(BallFlight flight, float speed)
    {
        float firstSeconds = flight.FirstSeconds * speed, secondSeconds = flight.SecondSeconds * speed;
        Ease ease = secondSeconds > 0 ? Ease.Linear : Ease.OutCubic;
        TweenGroup moves = Tweens.Group().Append(holder.MoveTo(holder.Position + new Vector3(flight.FirstOffset, 0), firstSeconds, ease))
            .Join(holder.TurnBy(flight.FirstTurnDeg, firstSeconds, ease));
        if (secondSeconds > 0)
            moves.Append(holder.MoveTo(holder.Position + new Vector3(flight.TotalOffset, 0), secondSeconds, Ease.OutCubic))
                .Join(holder.TurnBy(flight.SecondTurnDeg, secondSeconds, Ease.OutCubic));
        moves.OnPausableRealTime();
    }
}
