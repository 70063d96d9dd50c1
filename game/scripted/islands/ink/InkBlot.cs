namespace Tessaroon;

/// <summary>A blot on a sheet, and the lines with which the pen turns it into pictures.</summary>
public sealed class InkBlot
{
    private const float MostStrokeBeats = 0.8f, PauseBeats = 0.08f;
    private const double FillBeats = 0.6, WashBeats = 2, SwayBeats = 8;
    /// <summary>How long a drop falls, and how long it then runs.</summary>
    private const float DropBeats = 0.6f, RunBeats = 1;
    private const float DropSize = 0.25f, NearDropSize = 1;
    /// <summary>Sorting order of falling drops: above all sheets, below the pen.</summary>
    private const int DropOrder = 195;
    /// <summary>How much further the drops run when the first line is drawn, to fill the whole shape.</summary>
    private const float FillReach = 5;
    private const float WashOpacity = 0.24f;
    private static readonly int patch = Shader.PropertyId("_Patch");
    private static readonly int[] drops = [Shader.PropertyId("_Drop0"), Shader.PropertyId("_Drop1"), Shader.PropertyId("_Drop2")];

    private readonly InkPicture picture;
    private readonly Transform holder;
    private readonly Vector3 place;
    private readonly Material ink, wash;
    private readonly SpriteRenderer drop;
    /// <summary>
    /// The beats on which the first drop lands, the pen draws its first line, the wash begins to spread, and the pen draws on the
    /// turned sheet.
    /// </summary>
    private readonly double falls, drawn, painted, drawnAnew;
    private readonly PenStroke[] asItLies, whenTurned;

    /// <param name="picture">The shape of the blot and the pictures that it becomes.</param>
    /// <param name="sheet">The sheet that the blot is on, and with which it turns.</param>
    /// <param name="place">Position and size on the sheet.</param>
    /// <param name="order">First sorting order: the wash uses it, ink and lines the next ones.</param>
    /// <param name="falls">The beat on which the first drop lands.</param>
    /// <param name="lies">The beats on which the pen draws before the sheet is turned.</param>
    /// <param name="turned">The beats on which the pen draws after that.</param>
    public InkBlot(InkPicture picture, Transform sheet, (Vector2 At, float Scale) place, int order, double falls, double[] lies, double[] turned)
    {
        (this.picture, this.falls, drawn, painted, drawnAnew) = (picture, falls, lies[0], lies[1], turned[0]);
        this.place = new Vector3(place.At, 0);
        holder = WorldParts.Holder(sheet, picture.Name, place.At).Transform;
        holder.LocalScale = new Vector3(place.Scale, place.Scale, 1);
        SpriteRenderer thin = picture.Wash.Lay(holder, order);
        (thin.Color, wash) = (thin.Color.WithAlpha(WashOpacity), thin.Material);
        SpriteRenderer shape = WorldParts.Picture(holder, "Ink", Content.FindSprite($"figures/ink/{picture.Name}"), order + 1, "Bg");
        shape.Color = InkPicture.Ink;
        shape.SharedMaterial = ink = new Material("Scenery/Ink");
        drop = WorldParts.Picture(holder, "Drop", Content.FindSprite("figures/ink/dot"), DropOrder, "Bg");
        asItLies = Plan(picture.AsItLies, holder, order + 2, lies);
        Transform around = WorldParts.Holder(holder, "Turned", Vector2.Zero).Transform;
        around.LocalEulerDeg = new Vector3(0, 0, picture.TurnDeg);
        whenTurned = Plan(picture.Turned, around, order + 2, turned);
    }

    public IEnumerable<PenStroke> Strokes => asItLies.Concat(whenTurned);

    /// <param name="turned">How far the sheet is turned, from 0 to 1.</param>
    public void Show(double beat, float turned)
    {
        float fill = FillReach * Motion.Share(beat, drawn, drawn + FillBeats);
        bool isFalling = false;
        for (int i = 0; i < drops.Length; i++)
        {
            float since = (float)(beat - falls - InkScore.Drops[i]);
            if (since is > -DropBeats and < 0)
            {
                isFalling = true;
                Fall(picture.Drops[i], 1 + since / DropBeats);
            }
            float left = MathF.Max(0, 1 - since / RunBeats), reach = since < 0 ? 0 : 1 - left * left * left;
            ink.SetVector(drops[i], new Vector4(picture.Drops[i] with { Z = picture.Drops[i].Z * reach + fill }, 0));
        }
        drop.Object.SetActive(isFalling);
        wash.SetVector(patch, new Vector4(picture.Wash.Reach, Motion.Share(beat, painted, painted + WashBeats), 0));
        float wet = MathF.Max(0, 1 - 2 * turned);
        foreach (PenStroke stroke in asItLies) stroke.Show(beat, wet);
        foreach (PenStroke stroke in whenTurned) stroke.Show(beat, 1);
        Move(beat, turned);
    }

    /// <summary>Shows a drop that falls away from the viewer, onto the paper.</summary>
    private void Fall(Vector3 target, float share)
    {
        float size = DropSize + (NearDropSize - DropSize) * (1 - share * share);
        drop.Transform.LocalPosition = target with { Z = 0 };
        drop.Transform.LocalScale = new Vector3(size, size, 1);
        drop.Color = InkPicture.Ink.WithAlpha(share);
    }

    /// <summary>A beat after the pen begins to draw, the blot starts to sway or hop to the song.</summary>
    private void Move(double beat, float turned)
    {
        bool isTurned = turned >= 1;
        InkReading reading = isTurned ? picture.Turned : picture.AsItLies;
        double begins = isTurned ? drawnAnew : drawn;
        float alive = Motion.Share(beat, begins + 1, begins + 3) * (isTurned ? 1 : 1 - Motion.Share(turned, 0, 0.2));
        float swayDeg = alive * reading.SwayDeg * MathF.Sin((float)(beat * 2 * Math.PI / SwayBeats)), hop = alive * reading.Hop * Motion.Settling(beat);
        // On the turned sheet, up on the screen is another direction.
        float upDeg = isTurned ? picture.TurnDeg : 0;
        Vector3 pivot = new(0, reading.Pivot * holder.LocalScale.X, 0);
        Vector3 away = pivot - Vector3.Transform(pivot, Rotations.AboutZDeg(swayDeg)) + new Vector3(0, hop * holder.LocalScale.X, 0);
        holder.LocalPosition = place + Vector3.Transform(away, Rotations.AboutZDeg(upDeg));
        holder.LocalEulerDeg = new Vector3(0, 0, swayDeg);
    }

    private static PenStroke[] Plan(InkReading reading, Transform parent, int order, double[] beats)
    {
        DrawnLine[] first = Draw(reading.First), second = Draw(reading.Second);
        double each = MathF.Min(MostStrokeBeats, (float)(beats[1] - beats[0]) - PauseBeats);
        return [.. PenStroke.Draw(first, beats[0], each), .. PenStroke.Draw(second, beats[1], each)];

        DrawnLine[] Draw(PenLine[] lines) => Array.ConvertAll(lines, line => line.On(parent, order++));
    }
}
