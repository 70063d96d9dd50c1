namespace Tessaroon;

/// <summary>The planets walk left of the middle: what is still to come needs the room.</summary>
public sealed class LookAhead : StoryPiece
{
    public const float Ahead = 1.5f;

    public override void Start() => level.camy.Transform.Parent!.Position = new Vector3(Ahead, 0, 0);
}
