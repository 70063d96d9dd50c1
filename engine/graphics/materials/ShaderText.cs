using System.Globalization;
using System.Numerics;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// A shader's file, parsed but not compiled: the properties that materials can set, and the source of its passes. The format is
/// described in the shader folder's README.
/// </summary>
internal sealed class ShaderText
{
    private const string CopyUnchanged = "#property texture _MainTex = white\nvec4 paint() { return _MainTex(uv) * tint; }\n";

    private readonly List<ShaderProperty> properties = [];
    private readonly List<ShaderTexture> textures = [];
    private readonly List<string> varyings = [];
    private readonly List<ShaderPass> passes = [];

    /// <summary>
    /// Source for both stages, for the vertex stage only, and for the pixel stage only. Shared parts, before the first pass,
    /// belong to all passes.
    /// </summary>
    private readonly StringBuilder[] shared = [new(), new(), new()], own = [new(), new(), new()];
    private BlendMode sharedBlend, ownBlend;

    private ShaderText(string text)
    {
        Read(text);
        ReadsBehind = textures.Exists(static texture => texture.IsBehind);
        ValueLength = properties.Count == 0 ? 0 : (properties[^1].Place + properties[^1].Length + 3) / 4;
    }

    public IReadOnlyList<ShaderProperty> Properties => properties;
    public IReadOnlyList<ShaderTexture> Textures => textures;
    /// <summary>Variables that the vertex stage passes to the pixel stage, such as "vec2 _Name".</summary>
    public IReadOnlyList<string> Varyings => varyings;
    public IReadOnlyList<ShaderPass> Passes => passes;
    public int Queue { get; private set; } = 3000;
    /// <summary>Whether one of the textures is the picture drawn so far.</summary>
    public bool ReadsBehind { get; }
    /// <summary>Length of all values, in groups of four numbers.</summary>
    public int ValueLength { get; }

    public static ShaderText Load(string name)
    {
        string path = $"shaders/{name}.glsl";
        string? text = Content.ReadText(path);
        if (text == null)
        {
            Log.Warning($"{Content.PathOf(path)}: this shader is missing; what uses it is drawn unchanged");
            return Unchanged();
        }
        try
        {
            return new ShaderText(text);
        }
        catch (FormatException error)
        {
            Log.Warning($"{Content.PathOf(path)}{error.Message}; what uses it is drawn unchanged");
            return Unchanged();
        }
    }

    public static ShaderText Unchanged() => new(CopyUnchanged);

    private void Read(string text)
    {
        StringBuilder[] parts = shared;
        int stage = 0, next = 0;
        foreach ((string line, int number) in LinesOf(text))
        {
            string mark = line.StartsWith('#') ? line.Split("//")[0] : "";
            string[] words = mark.Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            string first = words.Length > 0 ? words[0] : "";
            switch (first)
            {
                case "#property":
                    Declare(words, number);
                    break;
                case "#varying" when words.Length == 3:
                    varyings.Add($"{words[1]} {words[2]}");
                    break;
                case "#queue" when words.Length == 2 && int.TryParse(words[1], out int queue):
                    Queue = queue;
                    break;
                case "#blend" when words.Length == 2 && Enum.TryParse(words[1], ignoreCase: true, out BlendMode blend):
                    if (parts == shared) sharedBlend = blend;
                    ownBlend = blend;
                    break;
                case "#vertex":
                    stage = 1;
                    break;
                case "#fragment":
                    stage = 2;
                    break;
                case "#pass":
                    if (parts == own) FinishPass();
                    parts = own;
                    stage = 0;
                    break;
                case "#varying" or "#queue" or "#blend":
                    throw new FormatException($"({number}): \"{line.Trim()}\" is not understood");
                default:
                    // Makes the compiler's messages name the line of our file.
                    if (number != next) parts[stage].Append("#line ").Append(number).Append('\n');
                    parts[stage].Append(line).Append('\n');
                    next = number + 1;
                    break;
            }
        }
        FinishPass();
    }

    /// <summary>The lines and their numbers, with the lines of included files inserted.</summary>
    private static IEnumerable<(string Line, int Number)> LinesOf(string text)
    {
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            if (!lines[i].StartsWith("#include ", StringComparison.Ordinal))
            {
                yield return (lines[i], i + 1);
                continue;
            }
            string name = lines[i].Split()[1];
            string part = Content.ReadText($"shaders/{name}.inc")
                ?? throw new FormatException($"({i + 1}): there is no file \"{name}.inc\"");
            foreach ((string, int) line in LinesOf(part)) yield return line;
        }
    }

    private void FinishPass()
    {
        // Without #vertex or #fragment, all code is for pixels. Otherwise, the code above them is for both stages.
        bool hasStages = shared[1].Length + shared[2].Length + own[1].Length + own[2].Length > 0;
        string both = shared[0].ToString() + own[0];
        string vertex = hasStages ? both + shared[1] + own[1] : "";
        passes.Add(new ShaderPass(ownBlend, vertex, both + shared[2] + own[2]));
        foreach (StringBuilder part in own) part.Clear();
        ownBlend = sharedBlend;
    }

    private void Declare(string[] words, int number)
    {
        if (words.Length < 3 || (words.Length > 3 && words[3] != "="))
            throw new FormatException($"({number}): a property reads \"#property TYPE NAME = DEFAULT\"");
        (string type, string name) = (words[1], words[2]);
        int id = Shader.PropertyId(name);
        if (type == "texture")
        {
            textures.Add(new ShaderTexture(name, id, words.Length > 4 ? words[4] : "white", IsRepeated: words[^1] == "repeat"));
            return;
        }
        (float, float)? range = TakeRange(ref words, number);
        int length = ShaderProperty.LengthOf(type);
        if (length == 0) throw new FormatException($"({number}): \"{type}\" is no type of a property");
        var numbers = new float[4];
        for (int i = 0; i < length; i++)
            numbers[i] = Number(words.Length > 4 + i ? words[4 + i] : words.Length == 5 ? words[4] : "0", number);
        int place = properties.Count == 0 ? 0 : properties[^1].Place + properties[^1].Length;
        // Values are packed in groups of four numbers. If this one doesn't fit into the current group, begin the next.
        if (place % 4 + length > 4) place += 4 - place % 4;
        properties.Add(new ShaderProperty(type, name, id, new Vector4(numbers), place, range));
    }

    /// <summary>Removes the range from the end of a declaration, such as "from 0 to 1"; null if there is none.</summary>
    private static (float, float)? TakeRange(ref string[] words, int number)
    {
        if (words is not [.., "from", var min, "to", var max]) return null;
        words = words[..^4];
        return (Number(min, number), Number(max, number));
    }

    private static float Number(string word, int line) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value : throw new FormatException($"({line}): \"{word}\" is no number");
}
