namespace Tessaroon;

/// <summary>Several selected decorations are edited as one that holds what they have in common.</summary>
public sealed partial class InspectorPanel
{
    private const float SameWithin = 0.0001f;

    private LevelEvent? FindDecoration()
    {
        List<LevelEvent> selected = editor.selectedDecorations;
        LevelEvent? shown = selected.Count switch
        {
            0 => null,
            1 => selected[0],
            _ => selected.TrueForAll(each => each.eventType == selected[0].eventType) ? Merge(selected) : null,
        };
        if (shown != null) ShowMessage(null);
        else if (selected.Count > 0)
        {
            titleCanvas.SetActive(false);
            ShowMessage("editor.dialog.differentTypeDecorationSelected");
            SwitchTo(LevelEventType.None);
            selectedEventType = LevelEventType.None;
        }
        LayOutTabs(inspectorTabs.FindAll(tab => tab.levelEventType == shown?.eventType));
        return shown;
    }

    /// <summary>
    /// Several decorations were changed outside the panel. The next edit writes all that is shown into each of them, so nothing old
    /// may be left there.
    /// </summary>
    public void ShowCommonValues()
    {
        if (selectedEventType == LevelEventType.None || selectedEvent is not { isFake: true }) return;
        selectedEvent = Merge(editor.selectedDecorations);
        GetPanelOfType(selectedEvent)!.SetProperties(selectedEvent);
    }

    /// <summary>Properties on which the decorations disagree are switched off, and so are those that any of them does without.</summary>
    private static LevelEvent Merge(List<LevelEvent> selected)
    {
        LevelEvent first = selected[0];
        var merged = new LevelEvent(first.floor, first.eventType) { isFake = true, realEvents = [.. selected] };
        foreach ((string key, PropertyInfo property) in first.info.propertiesInfo)
        {
            if (property.isFloor)
            {
                merged.disabled[key] = selected.Exists(each => each.floor != first.floor);
                continue;
            }
            // What is not usable now says nothing here, and stays in each of them as it is.
            merged.disabled[key] = property.pro && !LevelEventInfo.AreProEventsUsable || selected.Exists(each =>
                !EventPropertyEquals(property, first[key], each[key]) || property.canBeDisabled && !each.IsUsed(key));
            // What is switched on takes over the first one's value, a place too.
            merged[key] = first[key] is Vector2 vector && !merged.disabled[key] ? CommonPart(vector, selected, key) : first[key];
        }
        return merged;
    }

    /// <summary>A part that differs is left empty.</summary>
    private static Vector2 CommonPart(Vector2 common, List<LevelEvent> selected, string key)
    {
        foreach (Vector2 other in selected.Select(each => each.GetVector2(key)))
        {
            if (!AreNear(common.X, other.X)) common.X = float.NaN;
            if (!AreNear(common.Y, other.Y)) common.Y = float.NaN;
        }
        return common;
    }

    /// <summary>Whether two events count as agreeing on a property; for a place one common part is enough.</summary>
    public static bool EventPropertyEquals(PropertyInfo p, object? d1, object? d2) => (d1, d2) switch
    {
        (float a, float b) => AreNear(a, b),
        (Vector2 a, Vector2 b) => AreNear(a.X, b.X) || AreNear(a.Y, b.Y),
        _ => Equals(d1, d2),
    };

    private static bool AreNear(float a, float b) => MathF.Abs(a - b) < SameWithin;
}
