namespace Tessaroon;

/// <summary>Creates the effects that carry out level events.</summary>
public sealed partial class scnGame
{
    /// <summary>
    /// Creates the effect of an event and adds it to the event's tile, or to the given one; null if events of this type have no
    /// effect of their own.
    /// </summary>
    public static ffxPlusBase? ApplyEvent(
        LevelEvent evnt, float bpm, float pitch, List<scrFloor> floors, float offset = 0, int? customFloorID = null)
    {
        int index = customFloorID ?? evnt.floor;
        scrFloor tile = floors[index];
        if (EventTable.MakeEffect(evnt.eventType, tile.Object) is not { } effect) return null;
        effect.floorID = index;
        effect.floors = floors;
        effect.crotchet = 60 / (bpm * pitch * tile.speed);
        effect.Decode(evnt);
        tile.AddEffect(effect);
        effect.SetStartTime(bpm, evnt.GetFloat("angleOffset") + offset);
        BindToEvent(effect, evnt);
        if (effect is ffxAddComponent { component: { } added }) BindToEvent(added, evnt);
        return effect;
    }

    /// <summary>
    /// Returns the index of the tile that a reference means. References may be relative to the tile with the given ID.
    /// </summary>
    public static int IDFromTile((int offset, TileRelativeTo relativeTo) tile, int tileID, List<scrFloor> floors) =>
        EventNumbers.TileOf(tile, tileID, floors.Count);

    /// <summary>Reads "offset,ThisTile", with or without parentheses around it.</summary>
    public static (int offset, TileRelativeTo relativeTo) StringToTile(string sTile)
    {
        if (sTile.StartsWith('(') && sTile.EndsWith(')')) sTile = sTile[1..^1];
        string[] parts = sTile.Split(',');
        return (int.Parse(parts[0]), Enum.Parse<TileRelativeTo>(parts[1].Trim()));
    }

    /// <summary>
    /// Links the effect to its event, whose tags determine which keys start it. If the event has the tag of a hitbox, that hitbox
    /// starts the effect instead of the scheduler.
    /// </summary>
    private static void BindToEvent(ffxPlusBase effect, LevelEvent evnt)
    {
        effect.sourceLevelEvent = evnt;
        if (evnt["eventTag"] is not string { Length: > 0 } tags) return;
        if (!scrDecorationManager.instance.Exists())
        {
            effect.runManually = true;
            return;
        }
        Dictionary<string, List<scrDecoration>> decorationsByTag = scrDecorationManager.instance.hitboxEventTagDecorations;
        foreach (string tag in tags.Split(' '))
        {
            if (!decorationsByTag.TryGetValue(tag, out List<scrDecoration>? decorations)) continue;
            foreach (scrDecoration decoration in decorations) decoration.hitboxEvents.Add(effect);
            effect.runManually = true;
        }
    }
}
