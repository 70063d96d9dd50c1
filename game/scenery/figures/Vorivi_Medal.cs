namespace Tessaroon;

/// <summary>The medal of a story level's section: its back, and a face for each grade.</summary>
public sealed class Vorivi_Medal : Component
{
    public Vorivi_Sprite back = null!, front = null!;

    /// <summary>Shows the face for a grade; with grade 0, only the back is visible.</summary>
    public void Show(int grade)
    {
        front.render.Enabled = grade > 0;
        if (grade > 0) front.SetState(grade - 1);
    }

    public void SetAlpha(float alpha)
    {
        back.render.SetAlpha(alpha);
        front.render.SetAlpha(alpha);
    }

    public Tween FadeTo(float alpha, float seconds) =>
        Tweens.Group().Join(back.render.FadeTo(alpha, seconds)).Join(front.render.FadeTo(alpha, seconds));

    /// <summary>Creates a row of medals, centred on its parent.</summary>
    public static List<Vorivi_Medal> MakeRow(Transform parent, int count, float spacing)
    {
        FrameSheet faces = Content.LoadDrawing("figures/medal")!;
        var row = new List<Vorivi_Medal>();
        for (int i = 0; i < count; i++)
        {
            var medal = new SceneObject($"Medal {i}", parent);
            medal.Transform.LocalPosition = new Vector3((i - (count - 1) / 2f) * spacing, 0, 0);
            row.Add((Vorivi_Medal)medal.Add(new Vorivi_Medal
            {
                back = AddPart(medal, "Back", [faces.Find("back")!], 0), front = AddPart(medal, "Front", faces.GetFrames("front"), 1),
            }));
        }
        return row;
    }

    private static Vorivi_Sprite AddPart(SceneObject medal, string name, IEnumerable<Sprite> frames, int order)
    {
        Vorivi_Sprite part = Vorivi_Sprite.AddTo(new SceneObject(name, medal.Transform), frames);
        part.animate = false;
        (part.render.SortingLayerName, part.render.SortingOrder) = ("FgFlash", order);
        return part;
    }
}
