namespace Tessaroon;

/// <summary>Moves the view ahead: the planets are left of its middle, to leave more space for what is still to come.</summary>
public sealed class LookAhead : StoryPiece
{
    public const float OffsetX = 1.5f;

    public override void Start() => level.camy.Transform.Parent!.Position = new Vector3(OffsetX, 0, 0);
}
