/*
 * Adds up frame time in currTimer and, once a sixtieth of a second is reached, replaces the whole
 * text with 150 new characters. Without full visual effects, Update leaves the text as it is.
 */
namespace Tessaroon;

/// <summary>Shows random characters that change constantly, unless the player has chosen reduced effects.</summary>
public sealed class scrScrambleText : QuorBase
{
    private const float ChangeIntervalSeconds = 1 / 60f;

    public Text? text;
    public float currTimer;
    public char[] charArray = new char[150];

    public override void OnCreate()
    {
        text ??= Get<Text>();
        // The random characters can include '<' and '>', which must not be read as tags. OnDestroy
        // turns tags on again for a text that outlives this component.
        if (text != null) text.ReadsTags = false;
        ChangeText();
    }

    public override void OnDestroy()
    {
        if (text.Exists()) text.ReadsTags = true;
    }

    public override void Update()
    {
        if (controller.visualEffects == VisualEffects.Full) ChangeText();
    }

    public void ChangeText()
    {
        currTimer += Time.Delta;
        if (text == null || currTimer < ChangeIntervalSeconds) return;
        // Time beyond the interval is dropped, so there is at most one change a frame.
        currTimer = 0;
        for (int i = 0; i < charArray.Length; i++) charArray[i] = (char)Chance.Range('!', '~');
        text.Content = new string(charArray);
    }
}
