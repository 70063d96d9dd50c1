using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>A key that goes down or up at a song time.</summary>
internal readonly record struct KeyChange(double SongSeconds, KeyCode Key, bool IsDown);
