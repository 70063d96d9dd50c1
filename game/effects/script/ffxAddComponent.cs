namespace Tessaroon;

/// <summary>Adds another effect to its tile and sets its fields (AddComponent events).</summary>
public sealed class ffxAddComponent : ffxPlusBase
{
    public string componentName = "";
    /// <summary>A JSON object without its braces.</summary>
    public string properties = "";
    public ffxPlusBase? component;

    public override void Decode(LevelEvent evnt)
    {
        componentName = evnt.GetString("component") ?? "";
        properties = evnt.GetString("properties") ?? "";
        duration = evnt.GetFloat("duration") * crotchet;
        component = AddableEffects.Add(componentName, floor.Object);
        if (component == null)
        {
            Log.Warning($"Tile {floorID} asks for a component \"{componentName}\", which levels cannot add");
            return;
        }
        component.floorID = floorID;
        component.floors = floors;
        component.crotchet = crotchet;
        component.duration = duration;
        floor.AddEffect(component);
        AddableEffects.SetFields(component, properties);
    }

    public override void PrepVfx()
    {
        if (component != null) AddableEffects.SetObjectFields(component, properties);
    }

    public override void SetStartTime(float bpm, float degreeOffset)
    {
        base.SetStartTime(bpm, degreeOffset);
        component?.SetStartTime(bpm, degreeOffset);
    }

    /// <summary>Only adjusts the duration, because the added effect is started separately.</summary>
    public override void StartEffect() => AdjustDurationForHardbake();
}
