using System.Globalization;
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Reads a scene's plan. Each line describes one thing: name, picture ("-" for none; with a layer, a script can set one) and
/// position, then options that differ from the defaults. Indented things are children of the one above them and share its camera
/// and mask unless they name their own; "#" begins a comment.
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
    public static List<PlannedThing> Read(string text, string path, List<PlannedThing> before)
    {
        var things = new List<PlannedThing>();
        var names = new HashSet<string>();
        var above = new Stack<(int Indent, PlannedThing Thing)>();
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Split('#')[0].TrimEnd();
            if (line.Length == 0) continue;
            int indent = line.Length - line.TrimStart().Length;
            while (above.TryPeek(out (int Indent, PlannedThing) last) && last.Indent >= indent) above.Pop();
            PlannedThing? thing;
            try
            {
                thing = ReadLine(line, above.TryPeek(out (int, PlannedThing Thing) parent) ? parent.Thing : null);
                if (names.Contains(thing.Name)) throw new FormatException($"there is a \"{thing.Name}\" already");
            }
            catch (FormatException error)
            {
                string name = line.TrimStart().Split((char[]?)null, 2)[0];
                thing = names.Contains(name) ? null : before.Find(old => old.Name == name);
                string now = thing == null ? "the line is left out" : $"\"{name}\" stays as it was";
                Log.Warning($"{path}, line {i + 1}: {error.Message}; {now}");
            }
            if (thing == null) continue;
            names.Add(thing.Name);
            things.Add(thing);
            above.Push((indent, thing));
        }
        return things;
    }

    private static PlannedThing ReadLine(string line, PlannedThing? parent)
    {
        var words = new Queue<string>(line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
        string name = words.Dequeue(), picture = Next(words, name);
        var place = new Vector3(Number(words, name), Number(words, name), 0);
        var thing = new PlannedThing(
            name, parent?.Name ?? "", picture == "-" ? null : picture, place, 0, null, "", Vector2.One, 0, Color.White, false,
            parent?.ObjectLayer ?? 0, parent?.Mask ?? "", parent?.IsOutsideMask ?? false);
        while (words.TryDequeue(out string? word))
        {
            thing = word switch
            {
                "depth" => thing with { Place = thing.Place with { Z = Number(words, word) } },
                "camera" => thing with { ObjectLayer = CameraOf(Next(words, word)) },
                "inside" => thing with { Mask = Next(words, word), IsOutsideMask = false },
                "outside" => thing with { Mask = Next(words, word), IsOutsideMask = true },
                "order" => thing with { Order = (int)Number(words, word) },
                "layer" => thing with { Layer = LayerOf(Next(words, word)) },
                "tags" => thing with { Tags = Next(words, word) },
                "scale" => thing with { Scale = new Vector2(Number(words, word)) },
                "stretch" => thing with { Scale = new Vector2(Number(words, word), Number(words, word)) },
                "turn" => thing with { AngleDeg = Number(words, word) },
                "color" => thing with { Color = ColorOf(Next(words, word)) },
                "hidden" => thing with { IsHidden = true },
                _ => throw new FormatException($"nothing is called \"{word}\" here"),
            };
        }
        return thing;
    }

    private static string Next(Queue<string> words, string after) =>
        words.TryDequeue(out string? word) ? word : throw new FormatException($"something is missing after \"{after}\"");

    private static float Number(Queue<string> words, string after)
    {
        string word = Next(words, after);
        return float.TryParse(word, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number : throw new FormatException($"\"{word}\" after \"{after}\" is no number");
    }

    private static string LayerOf(string name) => SortingLayers.Names.Contains(name)
        ? name : throw new FormatException($"the layer \"{name}\" is none of {string.Join(", ", SortingLayers.Names)}");

    private static int CameraOf(string name) => ScenePlan.Cameras.TryGetValue(name, out int layer)
        ? layer : throw new FormatException($"the camera \"{name}\" is none of {string.Join(", ", ScenePlan.Cameras.Keys)}");

    private static Color ColorOf(string digits) =>
        Color.TryParseHex(digits, out Color color) ? color : throw new FormatException($"\"{digits}\" is no colour");
}
