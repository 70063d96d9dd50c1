namespace Tessaroon;

/// <summary>A ghost that looks out from behind the path for two beats and disappears again.</summary>
public sealed class GhostPopup : QuorBase
{
    private const float Hidden = -0.7f, Shown = 1.15f;

    public float leanDeg;

    public override void Start()
    {
        Transform place = Transform;
        float beat = (float)conductor.crotchetAtStart / conductor.song.Pitch, road = place.Position.Y;
        place.LocalEulerDeg = new Vector3(0, 0, leanDeg);
        place.Position += new Vector3(0, Hidden, 0);
        Tweens.Group().Append(place.MoveYTo(road + Shown, beat / 2, Ease.OutBack)).Wait(beat)
            .Append(place.MoveYTo(road + Hidden, beat / 2, Ease.InBack)).Call(() => Object.Destroy()).WithTarget(place);
    }
}
