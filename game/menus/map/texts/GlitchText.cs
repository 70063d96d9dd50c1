/*
 * Waits until the scene's time passes nextVariation, sets the next moment and gives all listed
 * texts the same three random lines.
 */
namespace Tessaroon;

/// <summary>Replaces texts with random characters, after a short and a long interval in turn.</summary>
public sealed class GlitchText : Component
{
    public List<Text> textMeshes = [];
    /// <summary>The characters to choose from.</summary>
    public string characters = "";
    /// <summary>In seconds.</summary>
    public float shortInterval, longInterval;
    public bool longVariation = true;
    private double nextVariation;

    public override void Update()
    {
        if (Time.SinceSceneLoad <= nextVariation) return;
        // The flag is switched after this line, so true means a short wait follows; an interval of
        // 1 gives 0.8 to 1.2 seconds.
        nextVariation = Time.SinceSceneLoad + Chance.Range(0.8f, 1.2f) * (longVariation ? shortInterval : longInterval);
        ChangeGlitch();
        longVariation = !longVariation;
    }

    public void ChangeGlitch()
    {
        if (characters.Length == 0) return;
        string content = $" {RandomCharacters(3)} \n{RandomCharacters(5)}\n {RandomCharacters(3)} ";
        foreach (Text text in textMeshes) text.Content = content;
    }

    /// <summary>
    /// The remainder keeps the index inside the string even if the product reaches its length.
    /// </summary>
    private string RandomCharacters(int count) =>
        string.Concat(Enumerable.Range(0, count).Select(_ =>
            characters[(int)(Chance.Fraction * characters.Length) % characters.Length]));
}
