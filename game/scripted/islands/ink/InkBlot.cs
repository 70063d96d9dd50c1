namespace Tessaroon;

/// <summary>A blot on a sheet, and the lines with which the pen turns it into pictures.</summary>
public sealed class InkBlot
{
    private const float MaxGroupBeats = 0.8f, PauseBeats = 0.08f;
    private const double FillBeats = 0.6, WashBeats = 2, SwayBeats = 8;
    /// <summary>How long a drop falls, and how long it then runs.</summary>
    private const float DropFallBeats = 0.6f, SpreadBeats = 1;
    private const float DropSize = 0.25f, DropStartSize = 1;
    /// <summary>Sorting order of falling drops: above all sheets, below the pen.</summary>
    private const int DropOrder = 195;
    /// <summary>How much further the drops run when the first line is drawn, to fill the whole shape.</summary>
    private const float FillRadius = 5;
    private const float WashOpacity = 0.24f;
    private static readonly int patchId = Shader.PropertyId("_Patch");
    private static readonly int[] dropIds = [Shader.PropertyId("_Drop0"), Shader.PropertyId("_Drop1"), Shader.PropertyId("_Drop2")];

    private readonly InkPicture picture;
    private readonly Transform holder;
    private readonly Vector3 restPosition;
    private readonly Material ink, wash;
    private readonly SpriteRenderer drop;
    /// <summary>
    /// The beats on which the first drop lands, the pen draws its first line, the wash begins to spread, and the pen draws on the
    /// turned sheet.
    /// </summary>
    private readonly double landingBeat, firstLineBeat, washStartBeat, turnedLineBeat;
    private readonly PenStroke[] uprightStrokes, turnedStrokes;

    /// <param name="picture">The shape of the blot and the pictures that it becomes.</param>
    /// <param name="sheet">The sheet that the blot is on, and with which it turns.</param>
    /// <param name="placement">Position and size on the sheet.</param>
    /// <param name="order">First sorting order: the wash uses it, ink and lines the next ones.</param>
    /// <param name="landingBeat">The beat on which the first drop lands.</param>
    /// <param name="uprightBeats">The beats on which the pen draws before the sheet is turned.</param>
    /// <param name="turnedBeats">The beats on which the pen draws after that.</param>
    public InkBlot(InkPicture picture, Transform sheet, (Vector2 Position, float Scale) placement, int order, double landingBeat,
        double[] uprightBeats, double[] turnedBeats)
    {
        this.picture = picture;
        this.landingBeat = landingBeat;
        firstLineBeat = uprightBeats[0];
        washStartBeat = uprightBeats[1];
        turnedLineBeat = turnedBeats[0];
        this.restPosition = new Vector3(placement.Position, 0);
        holder = WorldParts.Holder(sheet, picture.Name, placement.Position).Transform;
        holder.LocalScale = new Vector3(placement.Scale, placement.Scale, 1);
        SpriteRenderer washRenderer = picture.Wash.AddTo(holder, order);
        (washRenderer.Color, wash) = (washRenderer.Color.WithAlpha(WashOpacity), washRenderer.Material);
        SpriteRenderer blotRenderer = WorldParts.Picture(holder, "Ink", Content.FindSprite($"figures/ink/{picture.Name}"), order + 1, "Bg");
        blotRenderer.Color = InkPicture.Ink;
        blotRenderer.SharedMaterial = ink = new Material("Scenery/Ink");
        drop = WorldParts.Picture(holder, "Drop", Content.FindSprite("figures/ink/dot"), DropOrder, "Bg");
        uprightStrokes = MakeStrokes(picture.Upright, holder, order + 2, uprightBeats);
        Transform turnedHolder = WorldParts.Holder(holder, "Turned", Vector2.Zero).Transform;
        turnedHolder.LocalEulerDeg = new Vector3(0, 0, picture.TurnDeg);
        turnedStrokes = MakeStrokes(picture.Turned, turnedHolder, order + 2, turnedBeats);
    }

    public IEnumerable<PenStroke> Strokes => uprightStrokes.Concat(turnedStrokes);

    /// <param name="turnProgress">How far the sheet is turned, from 0 to 1.</param>
    public void Show(double beat, float turnProgress)
    {
        float fill = FillRadius * Motion.SmoothStep(beat, firstLineBeat, firstLineBeat + FillBeats);
        bool isFalling = false;
        for (int i = 0; i < dropIds.Length; i++)
        {
            float beatsSinceLanding = (float)(beat - landingBeat - InkScore.DropBeats[i]);
            if (beatsSinceLanding is > -DropFallBeats and < 0)
            {
                isFalling = true;
                ShowDrop(picture.Drops[i], 1 + beatsSinceLanding / DropFallBeats);
            }
            float remaining = MathF.Max(0, 1 - beatsSinceLanding / SpreadBeats),
                spread = beatsSinceLanding < 0 ? 0 : 1 - remaining * remaining * remaining;
            ink.SetVector(dropIds[i], new Vector4(picture.Drops[i] with { Z = picture.Drops[i].Z * spread + fill }, 0));
        }
        drop.Object.SetActive(isFalling);
        wash.SetVector(patchId, new Vector4(picture.Wash.HalfSize, Motion.SmoothStep(beat, washStartBeat, washStartBeat + WashBeats), 0));
        float wetness = MathF.Max(0, 1 - 2 * turnProgress);
        foreach (PenStroke stroke in uprightStrokes) stroke.Show(beat, wetness);
        foreach (PenStroke stroke in turnedStrokes) stroke.Show(beat, 1);
        Move(beat, turnProgress);
    }

    /// <summary>Shows a drop that falls away from the viewer, onto the paper.</summary>
    private void ShowDrop(Vector3 target, float progress)
    {
        float size = DropSize + (DropStartSize - DropSize) * (1 - progress * progress);
        drop.Transform.LocalPosition = target with { Z = 0 };
        drop.Transform.LocalScale = new Vector3(size, size, 1);
        drop.Color = InkPicture.Ink.WithAlpha(progress);
    }

    /// <summary>A beat after the pen begins to draw, the blot starts to sway or hop to the song.</summary>
    private void Move(double beat, float turnProgress)
    {
        bool isTurned = turnProgress >= 1;
        InkDrawing drawing = isTurned ? picture.Turned : picture.Upright;
        double startBeat = isTurned ? turnedLineBeat : firstLineBeat;
        float strength = Motion.SmoothStep(beat, startBeat + 1, startBeat + 3) * (isTurned ? 1 : 1 - Motion.SmoothStep(turnProgress, 0, 0.2));
        float swayDeg = strength * drawing.SwayDeg * MathF.Sin((float)(beat * 2 * Math.PI / SwayBeats)),
            hop = strength * drawing.HopHeight * Motion.Pulse(beat);
        // On the turned sheet, up on the screen is another direction.
        float upDeg = isTurned ? picture.TurnDeg : 0;
        Vector3 pivot = new(0, drawing.PivotY * holder.LocalScale.X, 0);
        Vector3 offset = pivot - Vector3.Transform(pivot, Rotations.AboutZDeg(swayDeg)) + new Vector3(0, hop * holder.LocalScale.X, 0);
        holder.LocalPosition = restPosition + Vector3.Transform(offset, Rotations.AboutZDeg(upDeg));
        holder.LocalEulerDeg = new Vector3(0, 0, swayDeg);
    }

    private static PenStroke[] MakeStrokes(InkDrawing drawing, Transform parent, int order, double[] beats)
    {
        DrawnLine[] first = Draw(drawing.FirstLines), second = Draw(drawing.SecondLines);
        double groupBeats = MathF.Min(MaxGroupBeats, (float)(beats[1] - beats[0]) - PauseBeats);
        return [.. PenStroke.Schedule(first, beats[0], groupBeats), .. PenStroke.Schedule(second, beats[1], groupBeats)];

        DrawnLine[] Draw(PenLine[] lines) => Array.ConvertAll(lines, line => line.AddTo(parent, order++));
    }
}
