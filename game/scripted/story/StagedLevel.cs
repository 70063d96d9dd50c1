namespace Tessaroon;

/// <summary>A built-in level around whose road a script stages a story.</summary>
/// <param name="Stage">Makes the script and its scenery, for each try anew. The road is laid, and its tiles know their times.</param>
/// <param name="Prepare">
/// Comes before the road is laid and timed: changes turns, events or the song as if the level's file said so.
/// </param>
/// <param name="IsPicture">
/// Only its own scenery moves, so that the next try can begin in place, which is quicker. Whoever changes tiles, planets or texts gets a
/// new scene for each try, since nobody could take all that back one by one.
/// </param>
public sealed record StagedLevel(Func<SceneObject> Stage, Action<LevelData>? Prepare = null, bool IsPicture = false);
