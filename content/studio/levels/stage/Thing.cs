using System.Numerics;
using System.Text.Json.Nodes;

namespace Tessaroon.Studio;

/// <summary>
/// A thing of a <see cref="ThingList"/> in the view. All numbers are as in the list, even where the game counts from the initial
/// position, rotation or size in pixels. Beats are those of the song, whatever the speed of the tiles.
/// </summary>
public sealed class Thing
{
    /// <summary>Resolution of pictures in levels.</summary>
    private const float PixelsPerUnit = 100;
    /// <summary>Tolerance for rounding errors in sums of beats.</summary>
    private const double Early = 0.01;

    /// <summary>The tag of all things that are only visible in the light.</summary>
    private const string Lit = "lit";

    private readonly Stage stage;
    private readonly ThingList.Entry entry;
    private readonly double[] stateBeats;
    private readonly ThingState hung;
    private readonly JsonObject decoration;
    /// <summary>Null for plain papers.</summary>
    private DrawnFrame? frame;
    private bool hasFrames;
    /// <summary>The size that the level has set last; null where the list's size applies.</summary>
    private (double? Width, double? Height) own;
    /// <summary>
    /// Widens things that reach from edge to edge of a usual screen, so that they also fill the widest ones; otherwise 1.
    /// </summary>
    private readonly double stretch;

    /// <summary>Adds the thing to the stage, and changes it on the beats of the list.</summary>
    internal Thing(Stage stage, ThingList.Entry entry, double[] stateBeats, int depth)
    {
        (this.stage, this.entry, this.stateBeats) = (stage, entry, stateBeats);
        hung = entry.States.First(static state => state != null)!.Value;
        frame = FrameOf(hung.Picture);
        stretch = StretchOf(hung, frame);
        // Things turn about the drawing's origin, which may be outside the picture.
        Vector2 middle = frame == null ? default : frame.Middle * frame.PixelsPerStep / PixelsPerUnit;
        decoration = stage.Decorate(("decorationImage", $"{frame?.CutFile ?? hung.Picture}.png"), ("tag", entry.IsCut ? $"{entry.Name} {Lit}" : entry.Name),
            ("position", new[] { hung.X - middle.X, hung.Y - middle.Y }), ("pivotOffset", new[] { middle.X, middle.Y }),
            ("rotation", hung.TurnDeg), ("scale", PercentOf(hung.Width, hung.Height)), ("depth", depth), ("color", hung.Color),
            ("opacity", entry.States[0]?.Opacity ?? 0), ("maskingType", entry.IsLight ? "Mask" : entry.IsCut ? "VisibleInsideMask" : "None"),
            ("components", entry.Components));
        if (entry.IsLight) decoration["maskingTarget"] = Lit;
        FollowList();
        own = default;
    }

    public string Name => entry.Name;

    /// <summary>The thing's state in the list on a beat of the song; its first visible state while it is hidden.</summary>
    public ThingState At(double beat) => StateAt(beat) ?? hung;

    /// <summary>Whether the list shows it on a beat of the song.</summary>
    public bool IsSeen(double beat) => StateAt(beat) != null;

    /// <summary>
    /// Changes position, size or look from a beat of the song on. Values that aren't given stay as they are. Each change first
    /// completes the previous one of the same kind.
    /// </summary>
    /// <param name="beat">The beat on which the change begins; 0 is the first tile.</param>
    /// <param name="beats">How long the change takes; 0 is immediate.</param>
    /// <param name="x">To the right of the view's middle.</param>
    /// <param name="y">Above the view's middle.</param>
    /// <param name="size">Both width and height, as in the list; negative for the mirror image.</param>
    /// <param name="width">Only the width.</param>
    /// <param name="height">Only the height.</param>
    /// <param name="turn">In degrees, counter-clockwise.</param>
    /// <param name="opacity">In percent.</param>
    /// <param name="color">Without "#".</param>
    /// <param name="picture">Another frame, which appears immediately.</param>
    /// <param name="ease">The easing of the change.</param>
    /// <param name="stays">Whether the change belongs to the story: with reduced effects, it still happens, immediately.</param>
    public void Go(double beat, double beats = 0, double? x = null, double? y = null, double? size = null, double? width = null, double? height = null,
        double? turn = null, double? opacity = null, string? color = null, string? picture = null, string ease = "InOutSine", bool stays = false)
    {
        List<(string, object)> change = [];
        (width, height) = (width ?? size, height ?? (size is { } both ? Math.Abs(both) : null));
        // A picture with another resolution needs another scale for the same size.
        if (picture != null && Take(picture)) (width, height) = (width ?? own.Width ?? At(beat).Width, height ?? own.Height ?? At(beat).Height);
        own = (width ?? own.Width, height ?? own.Height);
        if ((x ?? y) != null) change.Add(("positionOffset", new[] { (x - hung.X) / Stage.UnitsPerTile, (y - hung.Y) / Stage.UnitsPerTile }));
        if ((width ?? height) != null) change.Add(("scale", PercentOf(width, height)));
        if (turn is { } angleDeg) change.Add(("rotationOffset", angleDeg - hung.TurnDeg));
        if (opacity is { } share) change.Add(("opacity", share));
        if (color != null) change.Add(("color", color));
        if (picture != null) change.Add(("decorationImage", $"{frame?.File ?? picture}.png"));
        if (change.Count > 0) stage.Change(Name, beat, beats, ease, stays ? "" : StillPicture.Moves, change);
    }

    /// <summary>Shows frames in turn, each for a number of beats, between two beats of the song.</summary>
    public void Run(double from, double until, double frameBeats, params string[] pictures) =>
        stage.Repeat(from, until, frameBeats * pictures.Length, () =>
        {
            foreach ((int i, string picture) in pictures.Index()) Go(from + i * frameBeats, picture: picture);
        });

    /// <summary>Makes the thing sway about its position in the list, between two beats of the song.</summary>
    /// <param name="from">The first beat.</param>
    /// <param name="until">The thing is back at its position by this beat.</param>
    /// <param name="beats">Beats from side to side.</param>
    /// <param name="x">How far it moves to the right and then to the left; negative for the other way round.</param>
    /// <param name="y">How far it moves up and then down.</param>
    /// <param name="turn">In degrees, first counter-clockwise, then clockwise.</param>
    public void Sway(double from, double until, double beats, double x = 0, double y = 0, double turn = 0)
    {
        ThingState home = At(from);
        double end = stage.Repeat(from, until - beats, 2 * beats, () =>
        {
            LeanTo(from, 1);
            LeanTo(from + beats, -1);
        });
        LeanTo(end, 0);

        void LeanTo(double beat, int side) => Go(beat, beats, x == 0 ? null : home.X + side * x, y == 0 ? null : home.Y + side * y,
            turn: turn == 0 ? null : home.TurnDeg + side * turn);
    }

    private ThingState? StateAt(double beat) => entry.States[Math.Max(0, Array.FindLastIndex(stateBeats, from => from <= beat + Early))];

    /// <returns>Whether the new picture has another resolution.</returns>
    private bool Take(string picture)
    {
        if (!hasFrames && frame != null)
        {
            // The frames of an animation have the drawing's origin in their centre, so the first picture needs it there too.
            hasFrames = true;
            decoration["decorationImage"] = frame.File + ".png";
            decoration["position"] = new JsonArray(hung.X, hung.Y);
            decoration["pivotOffset"] = new JsonArray(0, 0);
        }
        int before = frame?.PixelsPerStep ?? 0;
        frame = FrameOf(picture);
        return frame?.PixelsPerStep != before;
    }

    /// <summary>Converts a size to percent of the current picture.</summary>
    private double?[] PercentOf(double? width, double? height) => frame is { PixelsPerStep: var fine }
        ? [stretch * width * stage.Zoom / fine, height * stage.Zoom / fine]
        : [width is { } across ? stretch * stage.SizeFor(across) : null, height is { } up ? stage.SizeFor(up) : null];

    private static double StretchOf(ThingState state, DrawnFrame? frame)
    {
        const double usualEdge = 17.5, widestEdge = 24, stepsPerUnit = 50;
        double left = (frame?.Left / stepsPerUnit ?? -0.5) * state.Width, right = left + (frame?.Width / stepsPerUnit ?? 1) * state.Width;
        if (left > right) (left, right) = (right, left);
        bool leadsAcross = state.TurnDeg == 0 && state.X + left < -usualEdge && state.X + right > usualEdge;
        return leadsAcross ? Math.Max(1, Math.Max((widestEdge + state.X) / -left, (widestEdge - state.X) / right)) : 1;
    }

    private static DrawnFrame? FrameOf(string picture) => picture.Contains('/') ? Drawings.Find(picture) : null;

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

    /// <summary>Changes colour and opacity gradually: verses that begin between two states get values between theirs.</summary>
    private void GoHalfway(double fromBeat, double toBeat, ThingState from, ThingState to)
    {
        double[] verses = [.. stage.VerseBeats.Where(beat => beat > fromBeat + Early && beat < toBeat - Early)];
        // If a thing glides to its next state, its opacity stays the same until it starts to glide.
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

    /// <summary>A mixture of two colours, from the first (0) to the second (1).</summary>
    internal static string Mix(string from, string to, double share) => Convert.ToHexStringLower(
        [.. Convert.FromHexString(from).Zip(Convert.FromHexString(to), (one, other) => (byte)Math.Round(double.Lerp(one, other, share)))]);
}
