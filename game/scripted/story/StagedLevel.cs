namespace Tessaroon;

/// <summary>A built-in level around whose road a script stages a story. Every try begins with a new scene and both steps.</summary>
/// <param name="Stage">Makes the script and its scenery. The road is laid, and its tiles know their times.</param>
/// <param name="Prepare">
/// Comes before the road is laid and timed: changes turns, events or the song as if the level's file said so.
/// </param>
public sealed record StagedLevel(Func<SceneObject> Stage, Action<LevelData>? Prepare = null);
