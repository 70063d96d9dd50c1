namespace Tessaroon.Probe;

/// <summary>A folder for one run, so that no run meets the player's saves or leaves any.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("tessaroon-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
