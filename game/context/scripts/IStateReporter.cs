namespace Tessaroon;

/// <summary>
/// A component that reports the state of its scene to `./probe scene`, which prints it for scripts. Each value has a name, such
/// as "level", "levels", "selected" or "popup".
/// </summary>
public interface IStateReporter
{
    void ReportState(IDictionary<string, object?> state);
}
