namespace Tessaroon;

/// <summary>
/// A component that says how things stand in its scene, by name, for `./probe scene` and its scripts. The names are those that
/// the scripts' state line gives: "level", "place", "levels", "popup" and others.
/// </summary>
public interface ITellsState
{
    void TellState(IDictionary<string, object?> state);
}
