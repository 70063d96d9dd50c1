namespace Tessaroon.Studio;

// What the list alone says: how the thing looks from each of its beats on.
public sealed partial class Thing
{
    private void FollowList()
    {
        ThingState last = hung;
        for (int i = 1; i < stateBeats.Length; i++)
        {
            ThingState? before = entry.States[i - 1], next = entry.States[i];
            last = before ?? last;
            if (next is not { } state)
            {
                if (before != null) Go(stateBeats[i], opacity: 0, stays: true);
                continue;
            }
            if (before != null) GoHalfway(stateBeats[i - 1], stateBeats[i], last, state);
            double glide = entry.GlideBeats, setOut = stateBeats[i] - glide;
            Go(stateBeats[i], color: state.Color == last.Color ? null : state.Color, picture: state.Picture == last.Picture ? null : state.Picture, stays: true);
            Go(setOut, glide, Other(state.X, last.X), Other(state.Y, last.Y), width: Other(state.Width, last.Width), height: Other(state.Height, last.Height),
                turn: Other(state.TurnDeg, last.TurnDeg), opacity: before == null ? state.Opacity : Other(state.Opacity, last.Opacity), stays: true);
        }
    }

    /// <summary>Verses between two states have colours between theirs.</summary>
    private void GoHalfway(double fromBeat, double toBeat, ThingState from, ThingState to)
    {
        double[] verses = [.. stage.VerseBeats.Where(beat => beat > fromBeat + Early && beat < toBeat - Early)];
        // What glides to its opacity keeps its own until it sets out.
        bool glides = entry.GlideBeats > 0;
        if (from.Color != to.Color || !glides && from.Opacity != to.Opacity)
            foreach ((int i, double beat) in verses.Index())
            {
                double share = (i + 1.0) / (verses.Length + 1);
                Go(beat, color: Mix(from.Color, to.Color, share), opacity: glides ? null : double.Lerp(from.Opacity, to.Opacity, share),
                    stays: true);
            }
    }

    private static double? Other(double now, double before) => now == before ? null : now;

    /// <summary>A colour so far on the way from one to another.</summary>
    internal static string Mix(string from, string to, double share) => Convert.ToHexStringLower(
        [.. Convert.FromHexString(from).Zip(Convert.FromHexString(to), (one, other) => (byte)Math.Round(double.Lerp(one, other, share)))]);
}
