namespace Tessaroon;

/// <summary>
/// The base of every story cutscene: figures speak, letter by letter, and the player leads on. A cutscene writes down its
/// lines, what they may run by name, and its figures when its scene is made; play waits until the last line is dismissed.
/// </summary>
public abstract partial class PemmelCutsceneScript : QuorBase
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
}
