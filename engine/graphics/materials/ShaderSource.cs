using System.Globalization;
using System.Numerics;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// A shader's file, parsed but not compiled: the properties that materials can set, and the source of its passes. The format is
/// described in the shader folder's README.
/// </summary>
internal sealed class ShaderSource
{
    private const string FallbackText = "#property texture _MainTex = white\nvec4 paint() { return _MainTex(uv) * tint; }\n";

    private readonly List<ShaderProperty> properties = [];
    private readonly List<ShaderTexture> textures = [];
    private readonly List<string> varyings = [];
    private readonly List<ShaderPass> passes = [];

    /// <summary>
    /// Source for both stages, for the vertex stage only, and for the pixel stage only. Shared parts, before the first pass,
    /// belong to all passes.
    /// </summary>
    private readonly StringBuilder[] sharedParts = [new(), new(), new()], passParts = [new(), new(), new()];
    private BlendMode sharedBlend, passBlend;

    private ShaderSource(string text)
    {
        Parse(text);
        ReadsBackground = textures.Exists(static texture => texture.IsBackground);
        VectorCount = properties.Count == 0 ? 0 : (properties[^1].Offset + properties[^1].FloatCount + 3) / 4;
    }

    public IReadOnlyList<ShaderProperty> Properties => properties;
    public IReadOnlyList<ShaderTexture> Textures => textures;
    /// <summary>Variables that the vertex stage passes to the pixel stage, such as "vec2 _Name".</summary>
    public IReadOnlyList<string> Varyings => varyings;
    public IReadOnlyList<ShaderPass> Passes => passes;
    public int Queue { get; private set; } = 3000;
    /// <summary>Whether one of the textures is the picture drawn so far.</summary>
    public bool ReadsBackground { get; }
    /// <summary>Length of all values, in groups of four numbers.</summary>
    public int VectorCount { get; }

    public static ShaderSource Load(string name)
    {
        string path = $"shaders/{name}.glsl";
        string? text = Content.ReadText(path);
        if (text == null)
        {
            Log.Warning($"{Content.PathOf(path)}: this shader is missing; what uses it is drawn unchanged");
            return MakeFallback();
        }
        try
        {
            return new ShaderSource(text);
        }
        catch (FormatException error)
        {
            Log.Warning($"{Content.PathOf(path)}{error.Message}; what uses it is drawn unchanged");
            return MakeFallback();
        }
    }

    public static ShaderSource MakeFallback() => new(FallbackText);

    private void Parse(string text)
    {
        StringBuilder[] parts = sharedParts;
        int stage = 0, nextLineNumber = 0;
        foreach ((string line, int lineNumber) in LinesOf(text))
        {
            string directive = line.StartsWith('#') ? line.Split("//")[0] : "";
            string[] words = directive.Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            string keyword = words.Length > 0 ? words[0] : "";
            switch (keyword)
            {
                case "#property":
                    DeclareProperty(words, lineNumber);
                    break;
                case "#varying" when words.Length == 3:
                    varyings.Add($"{words[1]} {words[2]}");
                    break;
                case "#queue" when words.Length == 2 && int.TryParse(words[1], out int queue):
                    Queue = queue;
                    break;
                case "#blend" when words.Length == 2 && Enum.TryParse(words[1], ignoreCase: true, out BlendMode blend):
                    if (parts == sharedParts) sharedBlend = blend;
                    passBlend = blend;
                    break;
                case "#vertex":
                    stage = 1;
                    break;
                case "#fragment":
                    stage = 2;
                    break;
                case "#pass":
                    if (parts == passParts) FinishPass();
                    parts = passParts;
                    stage = 0;
                    break;
                case "#varying" or "#queue" or "#blend":
                    throw new FormatException($"({lineNumber}): \"{line.Trim()}\" is not understood");
                default:
                    // Makes the compiler's messages name the line of our file.
                    if (lineNumber != nextLineNumber) parts[stage].Append("#line ").Append(lineNumber).Append('\n');
                    parts[stage].Append(line).Append('\n');
                    nextLineNumber = lineNumber + 1;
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
        bool hasStages = sharedParts[1].Length + sharedParts[2].Length + passParts[1].Length + passParts[2].Length > 0;
        string both = sharedParts[0].ToString() + passParts[0];
        string vertex = hasStages ? both + sharedParts[1] + passParts[1] : "";
        passes.Add(new ShaderPass(passBlend, vertex, both + sharedParts[2] + passParts[2]));
        foreach (StringBuilder part in passParts) part.Clear();
        passBlend = sharedBlend;
    }

    private void DeclareProperty(string[] words, int lineNumber)
    {
        if (words.Length < 3 || (words.Length > 3 && words[3] != "="))
            throw new FormatException($"({lineNumber}): a property reads \"#property TYPE NAME = DEFAULT\"");
        (string type, string name) = (words[1], words[2]);
        int id = Shader.PropertyId(name);
        if (type == "texture")
        {
            textures.Add(new ShaderTexture(name, id, words.Length > 4 ? words[4] : "white", IsRepeated: words[^1] == "repeat"));
            return;
        }
        (float, float)? range = TakeRange(ref words, lineNumber);
        int length = ShaderProperty.FloatCountOf(type);
        if (length == 0) throw new FormatException($"({lineNumber}): \"{type}\" is no type of a property");
        var numbers = new float[4];
        for (int i = 0; i < length; i++)
            numbers[i] = ParseNumber(words.Length > 4 + i ? words[4 + i] : words.Length == 5 ? words[4] : "0", lineNumber);
        int offset = properties.Count == 0 ? 0 : properties[^1].Offset + properties[^1].FloatCount;
        // Values are packed in groups of four numbers. If this one doesn't fit into the current group, begin the next.
        if (offset % 4 + length > 4) offset += 4 - offset % 4;
        properties.Add(new ShaderProperty(type, name, id, new Vector4(numbers), offset, range));
    }

    /// <summary>Removes the range from the end of a declaration, such as "from 0 to 1"; null if there is none.</summary>
    private static (float, float)? TakeRange(ref string[] words, int lineNumber)
    {
        if (words is not [.., "from", var min, "to", var max]) return null;
        words = words[..^4];
        return (ParseNumber(min, lineNumber), ParseNumber(max, lineNumber));
    }

    private static float ParseNumber(string word, int lineNumber) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value : throw new FormatException($"({lineNumber}): \"{word}\" is no number");
}
