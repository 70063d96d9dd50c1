/*
 * Writes the level as JSON text into one StringBuilder: first the path, then the settings, the
 * events and the decorations. The helpers from QelEditorUtils share the static IndentationLevel,
 * so it is set before each group of calls and must be changed along with the nesting.
 */
using System.Text;
using static Tessaroon.QelEditorUtils;

namespace Tessaroon;

public sealed partial class LevelData
{
    private const int InitialCapacity = 1_000_000;

    /// <summary>
    /// Writes the level in the current file version, with a line for each setting and event, so that authors can read it and
    /// compare versions.
    /// </summary>
    public string Encode()
    {
        var file = new StringBuilder(InitialCapacity);
        file.Append(OpenDictionary());
        IndentationLevel = 1;
        // Only the form in use is written. ReadPath prefers letters, so writing both would turn a
        // level with angles back into one with letters.
        file.Append(isOldLevel
            ? EncodeString("pathData", LevelEvent.EscapeTextForJSON(pathData))
            : EncodeFloatArray("angleData", angleData));
        file.Append('\n');
        EncodeSettings(file);
        // A stable sort: events of one tile keep their order, which decides what happens first.
        EncodeEvents(file, "actions", levelEvents.OrderBy(static evnt => evnt.floor), padding: "", isLast: false);
        EncodeEvents(file, "decorations", decorations, padding: " ", isLast: true);
        IndentationLevel = 0;
        file.Append(CloseDictionary(isLastMember: true));
        return file.ToString();
    }

    private void EncodeSettings(StringBuilder file)
    {
        file.Append(OpenDictionary("settings"));
        IndentationLevel = 2;
        // The version written is the current one, not the one that was read. The legacy flags must
        // therefore be written out: a level of version 3 would otherwise lose legacyFlash when it
        // is read again.
        file.AppendJoin(",\n",
            EncodeInt("version", EditorConstants.korvexFileVersion, lastValue: true),
            levelSettings.Encode(settings: true),
            songSettings.Encode(settings: true),
            trackSettings.Encode(settings: true),
            backgroundSettings.Encode(settings: true),
            cameraSettings.Encode(settings: true),
            miscSettings.Encode(settings: true),
            EncodeBool("legacyFlash", legacyFlash, lastValue: true),
            EncodeBool("legacyCamRelativeTo", legacyCamRelativeTo, lastValue: true),
            EncodeBool("legacySpriteTiles", isOldLevel, lastValue: true),
            EncodeBool("legacyTween", legacyTween, lastValue: true),
            EncodeBool("disableV15Features", disableV15Features, lastValue: true));
        file.Append('\n');
        IndentationLevel = 1;
        file.Append(CloseDictionary());
    }

    private static void EncodeEvents(StringBuilder file, string header, IEnumerable<LevelEvent> events, string padding, bool isLast)
    {
        file.Append(OpenArray(header));
        IndentationLevel = 0;
        // Empty before the first event, so commas stand only between events. It also tells
        // afterwards whether there were any, as an empty array gets no extra line break.
        string separator = "";
        foreach (LevelEvent evnt in events)
        {
            file.Append(separator).Append("\t\t{ ").Append(evnt.Encode()).Append(padding).Append('}');
            separator = ",\n";
        }
        if (separator.Length > 0) file.Append('\n');
        IndentationLevel = 1;
        file.Append(CloseArray(isLast));
    }
}
