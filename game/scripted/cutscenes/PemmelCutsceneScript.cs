using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The base of every story cutscene: figures speak, letter by letter, and the player leads on. A cutscene writes down its
/// lines, what they may run by name, and its figures when its scene is made; play waits until the last line is dismissed.
/// </summary>
public abstract class PemmelCutsceneScript : QuorBase
{
    /// <summary>The press that led here is none for the dialog.</summary>
    private const float DeafSeconds = 1;
    /// <summary>Run when the last line was dismissed.</summary>
    private const string AtTheEnd = "OnComplete";

    public scrDialogBox scene_assets = null!;
    public List<string> dialog = [];
    /// <summary>In the order that the lines count them in.</summary>
    public List<Vorivi_Sprite> characters = [];
    /// <summary>What lines run by name.</summary>
    public Dictionary<string, Action> runnables = [];
    public float uptime;
    public int curTextString;
    public bool displayingText;
    /// <summary>A press shows the rest of the line, and one after that leads on.</summary>
    public bool canSkip = true, canAdvance = true;
    /// <summary>The box is shown while somebody speaks.</summary>
    public bool displayBox = true;
    public bool scene_ended;
    /// <summary>Seconds from the end until play goes on.</summary>
    public float scene_end_delay = 0.05f;

    // Each figure has a voice, and each voice a colour in the text.
    private const string QuietSize = "size=45";
    private const float QuietVolume = 0.2f;

    /// <summary>The least seconds between two sounds.</summary>
    public float speech_sound_delay = 0.07f;
    public float speech_sound_timer;
    public SfxSound speech_previous_talking = SfxSound.SpeechOverseer, speech_current_talking = SfxSound.SpeechOverseer;
    public float speech_default_volume = 0.5f, speech_volume = 0.5f;

    private int curTextEvent, curSpeechEvent;

    // The line as it is typed: its letters, what they do, and the mark that leads on.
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

    public override void OnCreate()
    {
        scene_text = scene_assets.text;
        scene_text_movement = scene_text.Get<LetterMovement>()!;
        scene_assets.nxt.Enabled = false;
        SetupFonts();
        scene_text.Content = "";
        ShowBox(false);
    }

    /// <summary>Play waits. Cutscenes within a level decide for themselves.</summary>
    public override void Start() => controller.isCutscene = true;

    public override void Update()
    {
        uptime += Time.Delta;
        speech_sound_timer = MathF.Max(0, speech_sound_timer - Time.Delta);
        if (uptime > DeafSeconds && controller.ValidInputWasTriggered()) TakePress();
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

    /// <summary>Past the last line the scene ends.</summary>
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

    /// <summary>Takes the place of a change that still runs.</summary>
    private static Tween Tint(Vorivi_Sprite figure, Color color, float seconds, float delay = 0)
    {
        Tweens.Kill(figure);
        return figure.FadeMaterial(color, seconds).WithEase(Ease.Linear).WithDelay(delay);
    }

    private void TakePress()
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
        ShowLine("", isShown: false);
        scene_ended = true;
        displayingText = false;
        dialog.Clear();
        runnables.GetValueOrDefault(AtTheEnd)?.Invoke();
    }

    /// <summary>Runs what is due once so many letters are shown.</summary>
    public void CheckTextEvents(int c)
    {
        // What a line runs may lead on to the next one.
        DialogText typed = line;
        while (line == typed && curTextEvent < line.Events.Count && line.Events[curTextEvent].iTime <= c)
            RunTextEvent(line.Events[curTextEvent++]);
    }

    /// <summary>What the codes in a line do, see <see cref="DialogText"/>. One that makes no sense is named in the log.</summary>
    public void RunTextEvent(TextEvent t)
    {
        switch (t.iEvent)
        {
            case TextEventKind.Pause when IsNumber(t, 1, out float seconds): textWait -= seconds; break;
            case TextEventKind.CharacterTime when IsNumber(t, 1, out float seconds): charDisplayTime = seconds; break;
            case TextEventKind.CharacterState when IsIndex(t, 1, characters.Count, out int figure)
                    && IsIndex(t, 2, characters[figure].frames.Count, out int frame):
                characters[figure].SetState(frame);
                break;
            case TextEventKind.Runnable when t.args.Count > 1 && runnables.TryGetValue(t.args[1], out Action? run): run(); break;
            default: ReportCode(t); break;
        }
    }

    private static bool IsNumber(TextEvent code, int argument, out float number)
    {
        number = 0;
        return argument < code.args.Count && float.TryParse(code.args[argument], CultureInfo.InvariantCulture, out number);
    }

    private static bool IsIndex(TextEvent code, int argument, int count, out int index)
    {
        index = 0;
        return argument < code.args.Count && int.TryParse(code.args[argument], CultureInfo.InvariantCulture, out index)
            && index >= 0 && index < count;
    }

    private void ReportCode(TextEvent code)
    {
        string needed = code.iEvent switch
        {
            TextEventKind.CharacterState => $"it needs one of {characters.Count} figures and one of its frames, from 0 on",
            TextEventKind.Runnable => $"it can run {(runnables.Count > 0 ? string.Join(", ", runnables.Keys) : "nothing")}",
            _ => "it needs a number of seconds",
        };
        Log.Warning($"{GetType().Name}, line {curTextString + 1} \"{line.Plain}\": the code `{string.Join(',', code.args)}; "
            + $"does nothing, since {needed}");
    }

    public void ResetSpeech()
    {
        speech_sound_timer = 0;
        speech_previous_talking = speech_current_talking = SfxSound.SpeechOverseer;
        speech_volume = speech_default_volume;
    }

    /// <summary>Takes over who speaks once so many letters are shown.</summary>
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
            // Says nothing aloud.
            case "color=#cbe1ff": speech_current_talking = 0; break;
            case "/color": speech_current_talking = speech_previous_talking; break;
            case QuietSize: speech_volume = QuietVolume; break;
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

    /// <summary>From the middle of a screen of 1920 x 1080.</summary>
    protected virtual Vector3 BoxPlace => new(0, -325, 0);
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

    private void ShowLine(string text, bool isShown = true)
    {
        line = new DialogText(text, biggerTextForMobile ? SmallSizeOnPhones : SmallSize);
        curTextEvent = curSpeechEvent = 0;
        textWait = 0;
        // The orange that stands for Sef's voice is too dark on ink.
        scene_text.Content = line.Shown.Replace("#cc6600", "#ff9d42");
        scene_assets.BreakEvenly();
        scene_text.VisibleCharacters = 0;
        foreach (int letter in line.Shaking) scene_text_movement.AddCharIndexToShake(letter);
        foreach (int letter in line.Waving) scene_text_movement.AddCharIndexToWave(letter);
        if (isShown && displayBox) ShowBox(true);
    }

    private protected void ShowBox(bool isShown)
    {
        scene_text.RectTransform.LocalPosition = scene_assets.bg.RectTransform.LocalPosition = isShown ? BoxPlace : offScreen;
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
        scene_assets.nxt.RectTransform.LocalPosition = BoxPlace + new Vector3(markPlace.X, markPlace.Y + bob, 0);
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

    /// <summary>Figures still take their poses.</summary>
    private void TypeRest()
    {
        skip = false;
        DialogText typed = line;
        while (scene_text.VisibleCharacters <= actualLength && line == typed) CheckTextEvents(++scene_text.VisibleCharacters);
    }
}
