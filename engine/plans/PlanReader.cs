using System.Globalization;
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Reads a scene's plan. Each line describes one object: name, picture ("-" for none; with a layer, a script can set one) and
/// position, then options that differ from the defaults. Indented objects are children of the one above them and share its
/// camera and mask unless they name their own; "#" begins a comment.
/// <code>
/// moon   figures/coin/front-0   3.5 2    order 4  layer Background  tags sky,glow
///   star   figures/ember   0 0.5   scale 0.5  turn 15  color ffcc00  hidden
/// </code>
/// </summary>
internal static class PlanReader
{
    /// <summary>
    /// Lines with mistakes are logged. Their object stays as it was before; a new one, or a second one of the same name, is left
    /// out.
    /// </summary>
    public static List<PlanEntry> Read(string text, string path, List<PlanEntry> previous)
    {
        var entries = new List<PlanEntry>();
        var names = new HashSet<string>();
        var ancestors = new Stack<(int Indent, PlanEntry Entry)>();
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Split('#')[0].TrimEnd();
            if (line.Length == 0) continue;
            int indent = line.Length - line.TrimStart().Length;
            while (ancestors.TryPeek(out (int Indent, PlanEntry) last) && last.Indent >= indent) ancestors.Pop();
            PlanEntry? entry;
            try
            {
                entry = ReadLine(line, ancestors.TryPeek(out (int, PlanEntry Entry) parent) ? parent.Entry : null);
                if (names.Contains(entry.Name)) throw new FormatException($"there is a \"{entry.Name}\" already");
            }
            catch (FormatException error)
            {
                string name = line.TrimStart().Split((char[]?)null, 2)[0];
                entry = names.Contains(name) ? null : previous.Find(old => old.Name == name);
                string outcome = entry == null ? "the line is left out" : $"\"{name}\" stays as it was";
                Log.Warning($"{path}, line {i + 1}: {error.Message}; {outcome}");
            }
            if (entry == null) continue;
            names.Add(entry.Name);
            entries.Add(entry);
            ancestors.Push((indent, entry));
        }
        return entries;
    }

    private static PlanEntry ReadLine(string line, PlanEntry? parent)
    {
        var words = new Queue<string>(line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
        string name = words.Dequeue(), picture = NextWord(words, name);
        var position = new Vector3(ReadNumber(words, name), ReadNumber(words, name), 0);
        var entry = new PlanEntry(
            name, parent?.Name ?? "", picture == "-" ? null : picture, position, 0, null, "", Vector2.One, 0, Color.White, false,
            parent?.ObjectLayer ?? 0, parent?.Mask ?? "", parent?.IsOutsideMask ?? false);
        while (words.TryDequeue(out string? word))
        {
            entry = word switch
            {
                "depth" => entry with { Position = entry.Position with { Z = ReadNumber(words, word) } },
                "camera" => entry with { ObjectLayer = ParseCameraLayer(NextWord(words, word)) },
                "inside" => entry with { Mask = NextWord(words, word), IsOutsideMask = false },
                "outside" => entry with { Mask = NextWord(words, word), IsOutsideMask = true },
                "order" => entry with { Order = (int)ReadNumber(words, word) },
                "layer" => entry with { Layer = CheckSortingLayer(NextWord(words, word)) },
                "tags" => entry with { Tags = NextWord(words, word) },
                "scale" => entry with { Scale = new Vector2(ReadNumber(words, word)) },
                "stretch" => entry with { Scale = new Vector2(ReadNumber(words, word), ReadNumber(words, word)) },
                "turn" => entry with { AngleDeg = ReadNumber(words, word) },
                "color" => entry with { Color = ParseColor(NextWord(words, word)) },
                "hidden" => entry with { IsHidden = true },
                _ => throw new FormatException($"nothing is called \"{word}\" here"),
            };
        }
        return entry;
    }

    private static string NextWord(Queue<string> words, string leadingWord) =>
        words.TryDequeue(out string? word) ? word : throw new FormatException($"something is missing after \"{leadingWord}\"");

    private static float ReadNumber(Queue<string> words, string leadingWord)
    {
        string word = NextWord(words, leadingWord);
        return float.TryParse(word, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number : throw new FormatException($"\"{word}\" after \"{leadingWord}\" is no number");
    }

    private static string CheckSortingLayer(string name) => SortingLayers.Names.Contains(name)
        ? name : throw new FormatException($"the layer \"{name}\" is none of {string.Join(", ", SortingLayers.Names)}");

    private static int ParseCameraLayer(string name) => ScenePlan.CameraLayers.TryGetValue(name, out int layer)
        ? layer : throw new FormatException($"the camera \"{name}\" is none of {string.Join(", ", ScenePlan.CameraLayers.Keys)}");

    private static Color ParseColor(string digits) =>
        Color.TryParseHex(digits, out Color color) ? color : throw new FormatException($"\"{digits}\" is no colour");
}
