namespace Tessaroon;

/// <summary>
/// A crowd chases the planets through a dark cellar, to bring them a birthday cake. Window, torches, crowd and darkness are
/// decorations and events in the level's file; the pieces here add more scenery, and make crowd and torches move with the song.
/// </summary>
public sealed class CellarLevel() : UngradedLevel("ML")
{
    protected override string PlanName => "cellar";
    protected override IEnumerable<StoryPiece> Pieces => [new Vault(), new FirstEyes(), new Crowd(), new Flares(), new Dancers(), new TallOne(), new Party()];
}
