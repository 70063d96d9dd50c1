/*
 * Writes an event back as the members of a level file object, without the braces. Encode collects
 * the head, the properties of data and the dormant values in one builder, where each piece brings
 * its own trailing separator, and finally cuts off the last one. Settings blocks have no head and
 * get a line break after each member.
 */
using System.Text;

namespace Tessaroon;

public sealed partial class LevelEvent
{
    /// <summary>The members of this event as file text; a settings block has each on its own line.</summary>
    public string Encode(bool settings = false)
    {
        var members = new StringBuilder(512);
        if (!settings) EncodeHead(members);
        foreach ((string key, object? value) in data)
        {
            // Filter parameters lie in data under names the definition need not know; they are
            // skipped here and left to the FilterProperties case, which receives both maps. The
            // floor is written by EncodeHead.
            if (!info.propertiesInfo.TryGetValue(key, out PropertyInfo? property) || property.isFloor || !property.encode)
                continue;
            // A property that was missing in the file but cannot be disabled is still written,
            // with its default.
            if (property.canBeDisabled && disabled.GetValueOrDefault(key)) continue;
            EncodeProperty(members, property, value, settings);
        }
        // The lookup by key succeeds because ReadDormant takes its names from the same definition.
        if (dormant != null)
            foreach ((string key, object? value) in dormant) EncodeProperty(members, info.propertiesInfo[key], value, settings);

        string separator = settings ? ", \n" : ", ";
        // Cuts two characters for an event and three for a settings block, whose members end in a
        // line break as well. An empty builder has nothing to cut.
        if (members.Length > 0) members.Length -= separator.Length;
        if (!settings && data.Count == 0) members.Append(' ');
        return members.ToString();
    }

    public static string EscapeTextForJSON(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        if (text.AsSpan().IndexOfAny("\\\n\t\"") < 0) return text;
        // Backslashes go first. Otherwise the one added for a line break would be doubled, and the
        // text would read back as a backslash and an n.
        return text.Replace("\\", "\\\\").Replace("\n", "\\n").Replace("\t", "\\t").Replace("\"", "\\\"");
    }

    private void EncodeHead(StringBuilder members)
    {
        if (floor != NoFloor) members.Append(QelEditorUtils.EncodeInt("floor", floor));
        members.Append(QelEditorUtils.EncodeString("eventType", info.name));
        // Flags are written only where they differ from what Decode assumes for a missing member.
        // This uses the field and not active, which is also false while pro events are unavailable
        // and would save the event as switched off.
        if (!isSwitchedOn) members.Append(QelEditorUtils.EncodeBool("active", false));
        if (!visible) members.Append(QelEditorUtils.EncodeBool("visible", false));
        if (locked) members.Append(QelEditorUtils.EncodeBool("locked", true));
    }

    private void EncodeProperty(StringBuilder members, PropertyInfo property, object? value, bool onOwnLine)
    {
        string key = property.name;
        // The casts unbox, so a value must have exactly the type its property names: a float under
        // Int throws. Float alone converts first.
        string member = property.type switch
        {
            PropertyType.Bool => QelEditorUtils.EncodeBool(key, (bool)value!),
            PropertyType.Int or PropertyType.Rating => QelEditorUtils.EncodeInt(key, (int)value!),
            PropertyType.Float => QelEditorUtils.EncodeFloat(key, LevelValues.ToFloat(value)),
            PropertyType.String or PropertyType.LongString or PropertyType.File or PropertyType.Color =>
                QelEditorUtils.EncodeString(key, EscapeTextForJSON((string?)value)),
            PropertyType.Enum => QelEditorUtils.EncodeString(key, value!.ToString()!),
            PropertyType.Vector2 => (Vector2)value! is var vector ? QelEditorUtils.EncodeVector2(key, vector.X, vector.Y) : "",
            PropertyType.Tile => QelEditorUtils.EncodeTile(key, ((int, TileRelativeTo))value!),
            PropertyType.Array => QelEditorUtils.EncodeModsArray(key, (Array)value!),
            PropertyType.FloatPair => QelEditorUtils.EncodeFloatPair(key, ((float, float))value!),
            PropertyType.Vector2Range => QelEditorUtils.EncodeVector2Range(key, ((Vector2, Vector2))value!),
            PropertyType.MinMaxGradient => QelEditorUtils.EncodeRaw(key, ((SerializedMinMaxGradient)value!).Encode()),
            PropertyType.FilterProperties => QelEditorUtils.EncodeFilterProperties(key, data, disabled),
            PropertyType.Export or PropertyType.ParticlePlayback or PropertyType.Note => "",
            _ => Unwritten(property),
        };
        // Returns before the line break, so a type without text leaves no blank line and the final
        // cut still meets a separator.
        if (member.Length == 0) return;
        members.Append(member);
        if (onOwnLine) members.Append('\n');
    }

    private static string Unwritten(PropertyInfo property)
    {
        // Saving goes on without the property; the log is the only trace.
        Log.Warning($"{property.name} not parsed! it is type: {property.type}");
        return "";
    }
}
