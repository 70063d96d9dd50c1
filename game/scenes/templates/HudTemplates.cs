namespace Tessaroon;

/// <summary>The parts of the display that the controller and the planets make in play: judgement words, marks and the error meter.</summary>
public static class HudTemplates
{
    public static scrHitTextMesh HitText(Transform parent)
    {
        var holder = new SceneObject("HitText", parent);
        var hitText = new scrHitTextMesh { dead = true };
        holder.Add(hitText);
        return hitText;
    }

    public static scrHitErrorMeter ErrorMeter()
    {
        SceneObject holder = SceneObject.Rect("Hit Error Meter");
        var meter = new scrHitErrorMeter { wrapperRectTransform = SceneObject.Rect("Wrapper", holder.Transform).RectTransform };
        holder.Add(meter);
        return meter;
    }

    public static scrMissIndicator MissMark() => Mark("Miss");
    public static scrMissIndicator FailMark() => Mark("Fail");

    private static scrMissIndicator Mark(string name)
    {
        var holder = new SceneObject(name) { Tag = "MissIndicator" };
        var mark = new scrMissIndicator { sprite = holder.Add<SpriteRenderer>() };
        holder.Add(mark);
        return mark;
    }
}
