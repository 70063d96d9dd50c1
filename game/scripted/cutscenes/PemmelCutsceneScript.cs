using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Base class of story cutscenes: figures speak, letter by letter, and the player continues with a press. Before it begins, a
/// cutscene sets its lines, its figures, and the actions that lines can run by name. The game usually waits until the last line
/// is dismissed.
/// </summary>
public abstract class PemmelCutsceneScript : QuorBase
{
    /// <summary>
    /// Seconds at the start in which presses are ignored: the one that started the scene must not advance the dialog.
    /// </summary>
    private const float IgnoredPressSeconds = 1;
    /// <summary>Name of the action that runs after the last line.</summary>
    private const string CompletionAction = "OnComplete";

    public scrDialogBox scene_assets = null!;
    public List<string> dialog = [];
    /// <summary>The figures, in the order in which the codes of lines number them.</summary>
    public List<Vorivi_Sprite> characters = [];
    /// <summary>Actions that lines can run by name.</summary>
    public Dictionary<string, Action> runnables = [];
    public float uptime;
    public int curTextString;
    public bool displayingText;
    /// <summary>Whether a press shows the rest of the line, and whether a press after that continues with the next one.</summary>
    public bool canSkip = true, canAdvance = true;
    /// <summary>Whether the box is shown while somebody speaks.</summary>
    public bool displayBox = true;
    public bool scene_ended;
    /// <summary>Seconds from the end of the scene until the game continues.</summary>
    public float scene_end_delay = 0.05f;

    // Each figure has a voice, and each voice a colour in the text.
    private const string QuietTag = "size=45";
    private const float QuietVolume = 0.2f;

    /// <summary>Minimum time between two sounds, in seconds.</summary>
    public float speech_sound_delay = 0.07f;
    public float speech_sound_timer;
    public SfxSound speech_previous_talking = SfxSound.SpeechOverseer, speech_current_talking = SfxSound.SpeechOverseer;
    public float speech_default_volume = 0.5f, speech_volume = 0.5f;

    private int curTextEvent, curSpeechEvent;

    // The line that is being typed: its letters, their movement, and the arrow that tells the player to continue.
    private const int SmallFontSize = 45, SmallFontSizeOnPhones = 60;
    private const float PhoneScale = 1.2f, WidePhoneAspect = 1.5f;
    private static readonly Vector3 offScreenPosition = new(0, -9999, 0);
    private static readonly Vector2 arrowPosition = new(590, -111);

    public Text scene_text = null!;
    public LetterMovement scene_text_movement = null!;
    /// <summary>Seconds per letter.</summary>
    public float charDisplayTime = 0.04f;
    /// <summary>Seconds since the last letter was due; pauses are subtracted.</summary>
    public float textWait;
    /// <summary>Whether to show the rest of the line immediately.</summary>
    public bool skip;

    private DialogText line = new("", SmallFontSize);

    public override void OnCreate()
    {
        scene_text = scene_assets.text;
        scene_text_movement = scene_text.Get<LetterMovement>()!;
        scene_assets.nxt.Enabled = false;
        SetupFonts();
        scene_text.Content = "";
        ShowBox(false);
    }

    /// <summary>Makes the game wait. Overridden by cutscenes that begin later than their scene, or during play.</summary>
    public override void Start() => controller.isCutscene = true;

    public override void Update()
    {
        uptime += Time.Delta;
        speech_sound_timer = MathF.Max(0, speech_sound_timer - Time.Delta);
        if (uptime > IgnoredPressSeconds && controller.ValidInputWasTriggered()) HandlePress();
        if (scene_ended && controller.isCutscene)
        {
            scene_end_delay -= Time.Delta;
            if (scene_end_delay < 0) controller.isCutscene = false;
        }
        if (displayingText) Type();
    }

    public void StartScene()
    {
        scene_ended = false;
        displayingText = true;
        DisplayText(0);
    }

    public void AdvanceText()
    {
        if (curTextString < dialog.Count) DisplayText(curTextString + 1);
    }

    /// <summary>Shows a line. After the last one, the scene ends.</summary>
    public void DisplayText(int i)
    {
        curTextString = i;
        scene_text_movement.ClearTextEffects();
        ResetSpeech();
        if (i < dialog.Count) ShowLine(dialog[i]);
        else End();
        CheckTextEvents(0);
        CheckSpeechEvents(0);
    }

    public void CharFadeIn(Vorivi_Sprite c, float dur, float delay)
    {
        c.render.Enabled = true;
        Tint(c, Color.White, dur, delay);
    }

    public void CharFadeOut(Vorivi_Sprite c, float dur, float delay) =>
        Tint(c, new Color(1, 1, 1, 0), dur, delay).OnComplete(() => c.render.Enabled = false);

    public void SetSpeaking(Vorivi_Sprite c) => Tint(c, Color.White, 0.3f);
    public void SetNotSpeaking(Vorivi_Sprite c) => Tint(c, new Color(0.5f, 0.5f, 0.5f), 0.3f);

    /// <summary>Fades a figure to a colour. Replaces a fade that is still running.</summary>
    private static Tween Tint(Vorivi_Sprite figure, Color color, float seconds, float delay = 0)
    {
        Tweens.Kill(figure);
        return figure.FadeMaterial(color, seconds).WithEase(Ease.Linear).WithDelay(delay);
    }

    private void HandlePress()
    {
        if (!displayingText)
        {
            if (dialog.Count > 0) StartScene();
        }
        else if (!isLineComplete) skip |= canSkip;
        else if (canAdvance) AdvanceText();
    }

    private void End()
    {
        ShowBox(false);
        ShowLine("", showsBox: false);
        scene_ended = true;
        displayingText = false;
        dialog.Clear();
        runnables.GetValueOrDefault(CompletionAction)?.Invoke();
    }

    /// <summary>Runs the codes up to this number of shown letters.</summary>
    public void CheckTextEvents(int c)
    {
        // Stop if a code has switched to another line.
        DialogText typed = line;
        while (line == typed && curTextEvent < line.Events.Count && line.Events[curTextEvent].iTime <= c)
            RunTextEvent(line.Events[curTextEvent++]);
    }

    /// <summary>Runs a code of a line, see <see cref="DialogText"/>. Invalid codes are reported in the log.</summary>
    public void RunTextEvent(TextEvent t)
    {
        switch (t.iEvent)
        {
            case TextEventKind.Pause when TryReadNumber(t, 1, out float seconds): textWait -= seconds; break;
            case TextEventKind.CharacterTime when TryReadNumber(t, 1, out float seconds): charDisplayTime = seconds; break;
            case TextEventKind.CharacterState when TryReadIndex(t, 1, characters.Count, out int figure)
                    && TryReadIndex(t, 2, characters[figure].frames.Count, out int frame):
                characters[figure].SetState(frame);
                break;
            case TextEventKind.Runnable when t.args.Count > 1 && runnables.TryGetValue(t.args[1], out Action? run): run(); break;
            default: ReportInvalidCode(t); break;
        }
    }

    private static bool TryReadNumber(TextEvent code, int argument, out float number)
    {
        number = 0;
        return argument < code.args.Count && float.TryParse(code.args[argument], CultureInfo.InvariantCulture, out number);
    }

    private static bool TryReadIndex(TextEvent code, int argument, int count, out int index)
    {
        index = 0;
        return argument < code.args.Count && int.TryParse(code.args[argument], CultureInfo.InvariantCulture, out index)
            && index >= 0 && index < count;
    }

    private void ReportInvalidCode(TextEvent code)
    {
        string requirement = code.iEvent switch
        {
            TextEventKind.CharacterState => $"it needs one of {characters.Count} figures and one of its frames, from 0 on",
            TextEventKind.Runnable => $"it can run {(runnables.Count > 0 ? string.Join(", ", runnables.Keys) : "nothing")}",
            _ => "it needs a number of seconds",
        };
        Log.Warning($"{GetType().Name}, line {curTextString + 1} \"{line.Plain}\": the code `{string.Join(',', code.args)}; "
            + $"does nothing, since {requirement}");
    }

    public void ResetSpeech()
    {
        speech_sound_timer = 0;
        speech_previous_talking = speech_current_talking = SfxSound.SpeechOverseer;
        speech_volume = speech_default_volume;
    }

    /// <summary>Changes speaker and volume by the tags up to this number of shown letters.</summary>
    public void CheckSpeechEvents(int c)
    {
        while (curSpeechEvent < line.Speech.Count && line.Speech[curSpeechEvent].iTime <= c)
            RunSpeechEvent(line.Speech[curSpeechEvent++]);
    }

    public void RunSpeechEvent(SpeechEvent s)
    {
        string tag = s.sTag.ToLowerInvariant();
        if (tag.StartsWith("color", StringComparison.Ordinal)) speech_previous_talking = speech_current_talking;
        switch (tag)
        {
            case "color=#ffffff": speech_current_talking = SfxSound.SpeechOverseer; break;
            case "color=#ff9999": speech_current_talking = SfxSound.SpeechDedezod; break;
            case "color=#cc6600": speech_current_talking = SfxSound.SpeechSef; break;
            // A colour for lines that nobody says aloud.
            case "color=#cbe1ff": speech_current_talking = 0; break;
            case "/color": speech_current_talking = speech_previous_talking; break;
            case QuietTag: speech_volume = QuietVolume; break;
            case "/size": speech_volume = speech_default_volume; break;
        }
    }

    public void VoiceBlip(char ch)
    {
        if (speech_sound_timer > 0 || !char.IsLetterOrDigit(ch) || speech_current_talking <= 0) return;
        scrSfx.instance.OrNull()?.PlaySfx(
            speech_current_talking, MixerGroup.InterfaceParent, speech_volume, Chance.Range(1f, 1.1f));
        speech_sound_timer = speech_sound_delay;
    }

    /// <summary>Position relative to the middle of a screen of 1920 x 1080.</summary>
    protected virtual Vector3 BoxPosition => new(0, -325, 0);
    public int actualLength => line.Plain.Length;
    public string scene_text_noRich => line.Plain;

    public static bool biggerTextForMobile => isMobile && Window.Aspect > WidePhoneAspect;
    public static bool IsTabletAspectRatio() => Window.Aspect <= WidePhoneAspect;

    private bool isLineComplete => scene_text.VisibleCharacters > actualLength;

    private void SetupFonts()
    {
        QelString.SetLocalizedFont(scene_text);
        if (biggerTextForMobile) scene_text.Size = MathF.Round(scene_text.Size * PhoneScale);
    }

    private void ShowLine(string text, bool showsBox = true)
    {
        line = new DialogText(text, biggerTextForMobile ? SmallFontSizeOnPhones : SmallFontSize);
        curTextEvent = curSpeechEvent = 0;
        textWait = 0;
        // Show a lighter orange: the one that marks Sef's voice in the text is too dark on this box.
        scene_text.Content = line.RichText.Replace("#cc6600", "#ff9d42");
        scene_assets.BalanceLines();
        scene_text.VisibleCharacters = 0;
        foreach (int letter in line.Shaking) scene_text_movement.AddCharIndexToShake(letter);
        foreach (int letter in line.Waving) scene_text_movement.AddCharIndexToWave(letter);
        if (showsBox && displayBox) ShowBox(true);
    }

    private protected void ShowBox(bool isShown)
    {
        scene_text.RectTransform.LocalPosition = scene_assets.bg.RectTransform.LocalPosition = isShown ? BoxPosition : offScreenPosition;
        if (!isShown) scene_assets.nxt.Enabled = false;
        if (displayBox && controller.gameworld) controller.ShowErrorMeter(!isShown);
    }

    private void Type()
    {
        if (skip) TypeRest();
        else if (scene_text.VisibleCharacters < actualLength + 2)
        {
            textWait += Time.Delta;
            if (textWait >= charDisplayTime) TypeLetter();
        }
        scene_assets.nxt.Enabled = isLineComplete && canAdvance;
        float bob = 3 * (float)Math.Sin(4 * Math.PI * Time.Now);
        scene_assets.nxt.RectTransform.LocalPosition = BoxPosition + new Vector3(arrowPosition.X, arrowPosition.Y + bob, 0);
    }

    private void TypeLetter()
    {
        int shown = scene_text.VisibleCharacters;
        CheckSpeechEvents(shown);
        if (shown < actualLength) VoiceBlip(scene_text_noRich[shown]);
        scene_text.VisibleCharacters++;
        textWait -= charDisplayTime;
        CheckTextEvents(shown + 1);
    }

    /// <summary>Shows the rest of the line. Its codes still run, for example those that change a figure's pose.</summary>
    private void TypeRest()
    {
        skip = false;
        DialogText typed = line;
        while (scene_text.VisibleCharacters <= actualLength && line == typed) CheckTextEvents(++scene_text.VisibleCharacters);
    }
}
