using System.Numerics;
using System.Text.Json.Nodes;

namespace Tessaroon.Studio;

/// <summary>
/// An actor of an <see cref="ActorList"/> in the view. All numbers are as in the list, even where the game counts from the
/// initial position, rotation or size in pixels. Beats are those of the song, whatever the speed of the tiles.
/// </summary>
public sealed class Actor
{
    /// <summary>Resolution of pictures in levels.</summary>
    private const float PixelsPerUnit = 100;
    /// <summary>Tolerance for rounding errors in sums of beats.</summary>
    private const double BeatTolerance = 0.01;

    /// <summary>The tag of all actors that are only visible in the light.</summary>
    private const string LitTag = "lit";

    private readonly Stage stage;
    private readonly ActorList.Entry entry;
    private readonly double[] stateBeats;
    private readonly ActorState initialState;
    private readonly JsonObject decoration;
    /// <summary>Null for plain papers.</summary>
    private DrawnFrame? frame;
    private bool isAnimated;
    /// <summary>The size that the level has set last; null where the list's size applies.</summary>
    private (double? Width, double? Height) lastSize;
    /// <summary>
    /// Widens actors that reach from edge to edge of a usual screen, so that they also fill the widest ones; otherwise 1.
    /// </summary>
    private readonly double widescreenScale;

    /// <summary>Adds the actor to the stage, and changes it on the beats of the list.</summary>
    internal Actor(Stage stage, ActorList.Entry entry, double[] stateBeats, int depth)
    {
        this.stage = stage;
        this.entry = entry;
        this.stateBeats = stateBeats;
        initialState = entry.States.First(static state => state != null)!.Value;
        frame = FrameOf(initialState.Picture);
        widescreenScale = FindWidescreenScale(initialState, frame);
        // Actors turn about the drawing's origin, which may be outside the picture.
        Vector2 middle = frame == null ? default : frame.Centre * frame.PixelsPerStep / PixelsPerUnit;
        decoration = stage.AddDecoration(("decorationImage", $"{frame?.CroppedFileName ?? initialState.Picture}.png"),
            ("tag", entry.IsVisibleOnlyInLight ? $"{entry.Name} {LitTag}" : entry.Name),
            ("position", new[] { initialState.X - middle.X, initialState.Y - middle.Y }), ("pivotOffset", new[] { middle.X, middle.Y }),
            ("rotation", initialState.TurnDeg), ("scale", ToPercent(initialState.Width, initialState.Height)), ("depth", depth),
            ("color", initialState.Color),
            ("opacity", entry.States[0]?.Opacity ?? 0),
            ("maskingType", entry.IsLight ? "Mask" : entry.IsVisibleOnlyInLight ? "VisibleInsideMask" : "None"),
            ("components", entry.Components));
        if (entry.IsLight) decoration["maskingTarget"] = LitTag;
        AddListedChanges();
        lastSize = default;
    }

    public string Name => entry.Name;

    /// <summary>The actor's state in the list on a beat of the song; its first visible state while it is hidden.</summary>
    public ActorState At(double beat) => StateAt(beat) ?? initialState;

    /// <summary>Whether the list shows it on a beat of the song.</summary>
    public bool IsVisible(double beat) => StateAt(beat) != null;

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
    /// <param name="isEssential">Whether the change belongs to the story: with reduced effects, it still happens, immediately.</param>
    public void Go(double beat, double beats = 0, double? x = null, double? y = null, double? size = null, double? width = null, double? height = null,
        double? turn = null, double? opacity = null, string? color = null, string? picture = null, string ease = "InOutSine",
        bool isEssential = false)
    {
        List<(string, object)> change = [];
        (width, height) = (width ?? size, height ?? (size is { } both ? Math.Abs(both) : null));
        // A picture with another resolution needs another scale for the same size.
        if (picture != null && SetFrame(picture))
            (width, height) = (width ?? lastSize.Width ?? At(beat).Width, height ?? lastSize.Height ?? At(beat).Height);
        lastSize = (width ?? lastSize.Width, height ?? lastSize.Height);
        if ((x ?? y) != null)
            change.Add(("positionOffset", new[] { (x - initialState.X) / Stage.UnitsPerTile, (y - initialState.Y) / Stage.UnitsPerTile }));
        if ((width ?? height) != null) change.Add(("scale", ToPercent(width, height)));
        if (turn is { } angleDeg) change.Add(("rotationOffset", angleDeg - initialState.TurnDeg));
        if (opacity is { } percent) change.Add(("opacity", percent));
        if (color != null) change.Add(("color", color));
        if (picture != null) change.Add(("decorationImage", $"{frame?.FileName ?? picture}.png"));
        if (change.Count > 0) stage.ChangeDecoration(Name, beat, beats, ease, isEssential ? "" : StillPicture.AnimationTag, change);
    }

    /// <summary>Shows frames in turn, each for a number of beats, between two beats of the song.</summary>
    public void PlayFrames(double from, double until, double frameBeats, params string[] pictures) =>
        stage.Repeat(from, until, frameBeats * pictures.Length, () =>
        {
            foreach ((int i, string picture) in pictures.Index()) Go(from + i * frameBeats, picture: picture);
        });

    /// <summary>Makes the actor sway about its position in the list, between two beats of the song.</summary>
    /// <param name="from">The first beat.</param>
    /// <param name="until">The actor is back at its position by this beat.</param>
    /// <param name="beats">Beats from side to side.</param>
    /// <param name="x">How far it moves to the right and then to the left; negative for the other way round.</param>
    /// <param name="y">How far it moves up and then down.</param>
    /// <param name="turn">In degrees, first counter-clockwise, then clockwise.</param>
    public void Sway(double from, double until, double beats, double x = 0, double y = 0, double turn = 0)
    {
        ActorState home = At(from);
        double end = stage.Repeat(from, until - beats, 2 * beats, () =>
        {
            LeanTo(from, 1);
            LeanTo(from + beats, -1);
        });
        LeanTo(end, 0);

        void LeanTo(double beat, int side) => Go(beat, beats, x == 0 ? null : home.X + side * x, y == 0 ? null : home.Y + side * y,
            turn: turn == 0 ? null : home.TurnDeg + side * turn);
    }

    private ActorState? StateAt(double beat) => entry.States[Math.Max(0, Array.FindLastIndex(stateBeats, from => from <= beat + BeatTolerance))];

    /// <returns>Whether the new picture has another resolution.</returns>
    private bool SetFrame(string picture)
    {
        if (!isAnimated && frame != null)
        {
            // The frames of an animation have the drawing's origin in their centre, so the first picture needs it there too.
            isAnimated = true;
            decoration["decorationImage"] = frame.FileName + ".png";
            decoration["position"] = new JsonArray(initialState.X, initialState.Y);
            decoration["pivotOffset"] = new JsonArray(0, 0);
        }
        int before = frame?.PixelsPerStep ?? 0;
        frame = FrameOf(picture);
        return frame?.PixelsPerStep != before;
    }

    /// <summary>Converts a size to percent of the current picture.</summary>
    private double?[] ToPercent(double? width, double? height) => frame is { PixelsPerStep: var pixelsPerStep }
        ? [widescreenScale * width * stage.InitialZoom / pixelsPerStep, height * stage.InitialZoom / pixelsPerStep]
        : [width is { } unitsWide ? widescreenScale * stage.PercentFor(unitsWide) : null,
            height is { } unitsHigh ? stage.PercentFor(unitsHigh) : null];

    private static double FindWidescreenScale(ActorState state, DrawnFrame? frame)
    {
        const double defaultScreenEdgeX = 17.5, widestScreenEdgeX = 24, stepsPerUnit = 50;
        double left = (frame?.Left / stepsPerUnit ?? -0.5) * state.Width, right = left + (frame?.Width / stepsPerUnit ?? 1) * state.Width;
        if (left > right) (left, right) = (right, left);
        bool spansScreen = state.TurnDeg == 0 && state.X + left < -defaultScreenEdgeX && state.X + right > defaultScreenEdgeX;
        return spansScreen ? Math.Max(1, Math.Max((widestScreenEdgeX + state.X) / -left, (widestScreenEdgeX - state.X) / right)) : 1;
    }

    private static DrawnFrame? FrameOf(string picture) => picture.Contains('/') ? Drawings.Find(picture) : null;

    private void AddListedChanges()
    {
        ActorState last = initialState;
        for (int i = 1; i < stateBeats.Length; i++)
        {
            ActorState? previous = entry.States[i - 1], next = entry.States[i];
            last = previous ?? last;
            if (next is not { } state)
            {
                if (previous != null) Go(stateBeats[i], opacity: 0, isEssential: true);
                continue;
            }
            if (previous != null) BlendStatesOverVerses(stateBeats[i - 1], stateBeats[i], last, state);
            double glide = entry.GlideBeats, glideStart = stateBeats[i] - glide;
            Go(stateBeats[i], color: state.Color == last.Color ? null : state.Color, picture: state.Picture == last.Picture ? null : state.Picture,
                isEssential: true);
            Go(glideStart, glide, IfChanged(state.X, last.X), IfChanged(state.Y, last.Y), width: IfChanged(state.Width, last.Width),
                height: IfChanged(state.Height, last.Height),
                turn: IfChanged(state.TurnDeg, last.TurnDeg), opacity: previous == null ? state.Opacity : IfChanged(state.Opacity, last.Opacity),
                isEssential: true);
        }
    }

    /// <summary>Changes colour and opacity gradually: verses that begin between two states get values between theirs.</summary>
    private void BlendStatesOverVerses(double fromBeat, double toBeat, ActorState from, ActorState to)
    {
        double[] verses = [.. stage.VerseStartBeats.Where(beat => beat > fromBeat + BeatTolerance && beat < toBeat - BeatTolerance)];
        // If an actor glides to its next state, its opacity stays the same until it starts to glide.
        bool glides = entry.GlideBeats > 0;
        if (from.Color != to.Color || !glides && from.Opacity != to.Opacity)
            foreach ((int i, double beat) in verses.Index())
            {
                double fraction = (i + 1.0) / (verses.Length + 1);
                Go(beat, color: MixColors(from.Color, to.Color, fraction), opacity: glides ? null : double.Lerp(from.Opacity, to.Opacity, fraction),
                    isEssential: true);
            }
    }

    private static double? IfChanged(double current, double previous) => current == previous ? null : current;

    /// <summary>A mixture of two colours, from the first (0) to the second (1).</summary>
    internal static string MixColors(string from, string to, double fraction) => Convert.ToHexStringLower(
        [.. Convert.FromHexString(from).Zip(Convert.FromHexString(to), (one, other) => (byte)Math.Round(double.Lerp(one, other, fraction)))]);
}
