namespace Tessaroon;

/// <summary>A ghost that looks out from behind the path for two beats and disappears again.</summary>
public sealed class GhostPopup : QuorBase
{
    private const float HiddenOffsetY = -0.7f, ShownOffsetY = 1.15f;

    public float leanDeg;

    public override void Start()
    {
        Transform ghost = Transform;
        float beatSeconds = (float)conductor.crotchetAtStart / conductor.song.Pitch, pathY = ghost.Position.Y;
        ghost.LocalEulerDeg = new Vector3(0, 0, leanDeg);
        ghost.Position += new Vector3(0, HiddenOffsetY, 0);
        Tweens.Group().Append(ghost.MoveYTo(pathY + ShownOffsetY, beatSeconds / 2, Ease.OutBack)).Wait(beatSeconds)
            .Append(ghost.MoveYTo(pathY + HiddenOffsetY, beatSeconds / 2, Ease.InBack)).Call(() => Object.Destroy()).WithTarget(ghost);
    }
}
