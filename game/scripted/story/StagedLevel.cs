namespace Tessaroon;

/// <summary>A built-in level that code changes, usually by adding a story or moving scenery to its path.</summary>
/// <param name="MakeStage">Creates the script and its scenery, at each attempt, when all tiles exist and have their times.</param>
/// <param name="PrepareData">
/// Called before the path is laid. Changes directions, events or the song as if the level's file contained these changes.
/// </param>
/// <param name="CanReuseScene">
/// Whether the script does little more than move its own scenery. The next attempt can then begin in the same scene, which is
/// faster. Scripts that change tiles, planets or texts usually get a new scene for each attempt, because all these changes would
/// be hard to undo.
/// </param>
public sealed record StagedLevel(Func<SceneObject> MakeStage, Action<LevelData>? PrepareData = null, bool CanReuseScene = false);
