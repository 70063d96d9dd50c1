using System.Numerics;
using System.Text.Json.Nodes;

namespace Tessaroon.Studio;

/// <summary>
/// A thing of a <see cref="ThingList"/> that hangs in the view. All numbers are those of the list, also where the game counts from the place,
/// the turn or the pixels with which it was hung; beats are those of the song, whatever the pace of the tiles.
/// </summary>
public sealed class Thing
{
    /// <summary>Of a level's pictures.</summary>
    private const float PixelsPerUnit = 100;
    /// <summary>Sums of beats miss by less.</summary>
    private const double Early = 0.01;

    /// <summary>The tag of all that shows only in the light.</summary>
    private const string Lit = "lit";

    private readonly Stage stage;
    private readonly ThingList.Entry entry;
    private readonly double[] stateBeats;
    private readonly ThingState hung;
    private readonly JsonObject decoration;
    /// <summary>None for plain papers.</summary>
    private DrawnFrame? frame;
    private bool hasFrames;
    /// <summary>What the level has last made of its size; nothing where the list's holds.</summary>
    private (double? Width, double? Height) own;
    /// <summary>Above 1 for what leads from edge to edge of a usual screen: it does so on wider ones too.</summary>
    private readonly double stretch;

    /// <summary>Hangs it up, and has it look as the list says from each of its beats on.</summary>
    internal Thing(Stage stage, ThingList.Entry entry, double[] stateBeats, int depth)
    {
        (this.stage, this.entry, this.stateBeats) = (stage, entry, stateBeats);
        hung = entry.States.First(static state => state != null)!.Value;
        frame = FrameOf(hung.Picture);
        stretch = StretchOf(hung, frame);
        // It turns about the drawing's 0 0, which may lie beside the picture.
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

    /// <summary>As the list has it on a beat of the song.</summary>
    public ThingState At(double beat) => StateAt(beat) ?? hung;

    /// <summary>Whether the list shows it on a beat of the song.</summary>
    public bool IsSeen(double beat) => StateAt(beat) != null;

    /// <summary>
    /// On a beat of the song it sets out for another place, size or look, and arrives so many beats later; 0 is at once. What is not named
    /// stays as it is. Each change lands the one before of its kind.
    /// </summary>
    /// <param name="beat">0 is the first tile.</param>
    /// <param name="beats">How long it takes.</param>
    /// <param name="x">To the right of the view's middle.</param>
    /// <param name="y">Above the view's middle.</param>
    /// <param name="size">Of the drawing, both ways; below 0 it is the mirror image.</param>
    /// <param name="width">Only this way.</param>
    /// <param name="height">Only this way.</param>
    /// <param name="turn">In degrees to the left.</param>
    /// <param name="opacity">In percent.</param>
    /// <param name="color">Without "#".</param>
    /// <param name="picture">Another frame, at once.</param>
    /// <param name="ease">How it goes there.</param>
    /// <param name="stays">It belongs to the story: where players want few effects it comes too, at once.</param>
    public void Go(double beat, double beats = 0, double? x = null, double? y = null, double? size = null, double? width = null, double? height = null,
        double? turn = null, double? opacity = null, string? color = null, string? picture = null, string ease = "InOutSine", bool stays = false)
    {
        List<(string, object)> change = [];
        (width, height) = (width ?? size, height ?? (size is { } both ? Math.Abs(both) : null));
        // In a finer or coarser picture the same size is another number.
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

    /// <summary>Frames take turns, each for so long, from one beat of the song up to another.</summary>
    public void Run(double from, double until, double frameBeats, params string[] pictures) =>
        stage.Repeat(from, until, frameBeats * pictures.Length, () =>
        {
            foreach ((int i, string picture) in pictures.Index()) Go(from + i * frameBeats, picture: picture);
        });

    /// <summary>From one beat of the song up to another it sways about the place that the list gives it.</summary>
    /// <param name="from">The first beat.</param>
    /// <param name="until">It is home by then.</param>
    /// <param name="beats">From side to side.</param>
    /// <param name="x">So far to the right and then to the left; below 0 the other way round.</param>
    /// <param name="y">So far upwards, then downwards.</param>
    /// <param name="turn">In degrees, to the left and then to the right.</param>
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

    /// <returns>Whether its pixels are finer or coarser than those before.</returns>
    private bool Take(string picture)
    {
        if (!hasFrames && frame != null)
        {
            // Frames that take turns have the drawing's 0 0 in their middle, the first one too.
            hasFrames = true;
            decoration["decorationImage"] = frame.File + ".png";
            decoration["position"] = new JsonArray(hung.X, hung.Y);
            decoration["pivotOffset"] = new JsonArray(0, 0);
        }
        int before = frame?.PixelsPerStep ?? 0;
        frame = FrameOf(picture);
        return frame?.PixelsPerStep != before;
    }

    /// <summary>Of the picture as it is now.</summary>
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
