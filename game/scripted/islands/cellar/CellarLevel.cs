namespace Tessaroon;

/// <summary>
/// Somebody is chased through a dark cellar, because the cake is for him. Windows, torches, crowd and darkness are the level's own
/// decorations and events; here they learn to move with the song.
/// </summary>
public sealed class CellarLevel() : UngradedLevel("ML")
{
    protected override string Plan => "cellar";
    protected override IEnumerable<StoryPiece> Pieces => [new Vault(), new FirstEyes(), new Crowd(), new Flares(), new Dancers(), new TallOne(), new Party()];
}
