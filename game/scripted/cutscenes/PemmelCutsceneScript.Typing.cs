/*
 * Types the current line into the box and shows the mark once it is complete. ShowLine sets up a
 * new line and its effects, then Type, called by Update while displayingText is set, adds a letter
 * or, after a skip, the whole rest. Progress lives in scene_text.VisibleCharacters, which counts
 * on past the last letter. Codes run on the way may replace the line.
 */
namespace Tessaroon;

/// <summary>The line as it is typed: its letters, what they do, and the mark that leads on.</summary>
public abstract partial class PemmelCutsceneScript
{
    private const int SmallSize = 45, SmallSizeOnPhones = 60;
    private const float PhoneScale = 1.2f, WidePhoneAspect = 1.5f;
    private static readonly Vector3 offScreen = new(0, -9999, 0);
    private static readonly Vector2 markPlace = new(590, -111);

    public Text scene_text = null!;
    public LetterMovement scene_text_movement = null!;
    /// <summary>Seconds a letter takes.</summary>
    public float charDisplayTime = 0.04f;
    /// <summary>What the typing is owed; pauses put it into debt.</summary>
    public float textWait;
    /// <summary>The rest of the line comes at once.</summary>
    public bool skip;

    private DialogText line = new("", SmallSize);

    /// <summary>From the middle of a screen of 1920 x 1080.</summary>
    protected virtual Vector3 BoxPlace => new(0, -325, 0);
    public int actualLength => line.Plain.Length;
    public string scene_text_noRich => line.Plain;

    public static bool biggerTextForMobile => isMobile && Window.Aspect > WidePhoneAspect;
    public static bool IsTabletAspectRatio() => Window.Aspect <= WidePhoneAspect;

    /// <summary>
    /// Needs one step beyond the last letter: 10 letters are complete at 11. A pause behind the
    /// last letter therefore delays the mark too.
    /// </summary>
    private bool isLineComplete => scene_text.VisibleCharacters > actualLength;

    private void SetupFonts()
    {
        QelString.SetLocalizedFont(scene_text);
        if (biggerTextForMobile) scene_text.Size = MathF.Round(scene_text.Size * PhoneScale);
    }

    private void ShowLine(string text, bool isShown = true)
    {
        line = new DialogText(text, biggerTextForMobile ? SmallSizeOnPhones : SmallSize);
        curTextEvent = curSpeechEvent = 0;
        textWait = 0;
        // The orange that stands for Sef's voice is too dark on ink.
        scene_text.Content = line.Shown.Replace("#cc6600", "#ff9d42");
        scene_assets.BreakEvenly();
        scene_text.VisibleCharacters = 0;
        // AddCharIndexToShake moves its letter at once, so the new content must already be set.
        // DisplayText has cleared the previous line's effects by then.
        foreach (int letter in line.Shaking) scene_text_movement.AddCharIndexToShake(letter);
        foreach (int letter in line.Waving) scene_text_movement.AddCharIndexToWave(letter);
        if (isShown && displayBox) ShowBox(true);
    }

    private protected void ShowBox(bool isShown)
    {
        scene_text.RectTransform.LocalPosition = scene_assets.bg.RectTransform.LocalPosition = isShown ? BoxPlace : offScreen;
        if (!isShown) scene_assets.nxt.Enabled = false;
        // The error meter and the box take turns: one is shown while the other is hidden.
        if (displayBox && controller.gameworld) controller.ShowErrorMeter(!isShown);
    }

    private void Type()
    {
        if (skip) TypeRest();
        else if (scene_text.VisibleCharacters < actualLength + 2)
        {
            textWait += Time.Delta;
            // At most one letter comes per frame, and the surplus is kept: a frame of 0.1 seconds
            // at 0.04 a letter leaves 0.06, enough for another letter in the next frame.
            if (textWait >= charDisplayTime) TypeLetter();
        }
        scene_assets.nxt.Enabled = isLineComplete && canAdvance;
        // Moves the mark 3 units up and down, twice a second.
        float bob = 3 * (float)Math.Sin(4 * Math.PI * Time.Now);
        scene_assets.nxt.RectTransform.LocalPosition = BoxPlace + new Vector3(markPlace.X, markPlace.Y + bob, 0);
    }

    private void TypeLetter()
    {
        int shown = scene_text.VisibleCharacters;
        CheckSpeechEvents(shown);
        // The steps after the last letter have no character to sound.
        if (shown < actualLength) VoiceBlip(scene_text_noRich[shown]);
        scene_text.VisibleCharacters++;
        // Must come before the codes: one may change charDisplayTime, or show a new line whose
        // textWait starts at 0.
        textWait -= charDisplayTime;
        CheckTextEvents(shown + 1);
    }

    /// <summary>Figures still take their poses.</summary>
    private void TypeRest()
    {
        skip = false;
        // Stops when a code switches lines, so that the new line is typed from its start. Counting
        // up singly runs the codes in order, and no letter sounds, since VoiceBlip isn't called
        // here.
        DialogText typed = line;
        while (scene_text.VisibleCharacters <= actualLength && line == typed) CheckTextEvents(++scene_text.VisibleCharacters);
    }
}
