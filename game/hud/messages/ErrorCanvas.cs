using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>The screen for unexpected errors: what happened, a report to send, and the way back into the game.</summary>
public sealed class ErrorCanvas : Component
{
    /// <summary>Limits of the text on the panel; the report contains the whole message.</summary>
    private const int MaxLines = 16, MaxLineLength = 110;

    public SceneObject mainPanel = null!, supportPagesPanel = null!;
    public Text txtTitle = null!, txtErrorMessage = null!;
    public Button btnSubmit = null!, btnSupport = null!, btnLog = null!, btnIgnore = null!, btnBack = null!;
    public Button btnFaq = null!, btnDiscord = null!, btnSteam = null!;

    /// <summary>Keys can't close the screen this soon after it opens: they were probably meant for the game.</summary>
    private const double KeysIgnoredSeconds = 0.5;
    /// <summary>
    /// A message that returns sooner than this is ignored. Otherwise, an error in every frame would open the screen again each
    /// time.
    /// </summary>
    private const double MinRepeatSeconds = 1;

    private bool initiated;
    private string errorMessage = "";
    private double shownAt;
    private int lastFrameOpen = -1;
    /// <summary>When each message was last reported, in real time. Several errors can alternate in every frame.</summary>
    private readonly Dictionary<string, double> lastReportTimes = [];

    /// <summary>Whether the game must ignore keys and buttons, because this screen is open or was closed in this frame.</summary>
    public static bool IsHandlingKeys =>
        QuorStartup.errorCanvas.OrNull() is { } screen && (screen.Object.IsActive || screen.lastFrameOpen == Time.Frame);

    public override void Update()
    {
        if (Time.RealNow - shownAt > KeysIgnoredSeconds && IsCloseKeyPressed()) Ignore();
    }

    /// <summary>
    /// Shows a message, which replaces any earlier one. Does nothing if the same message came less than a second ago.
    /// </summary>
    public void ShowError(string message)
    {
        bool isRepeated = lastReportTimes.TryGetValue(message, out double lastTime) && Time.RealNow - lastTime < MinRepeatSeconds;
        lastReportTimes[message] = Time.RealNow;
        if (isRepeated) return;
        if (!initiated) Initiate();
        errorMessage = message;
        shownAt = Time.RealNow;
        txtErrorMessage.Content = $"<noparse>{Shorten(message)}</noparse>";
        Object.SetActive(true);
        GoBack();
    }

    /// <summary>Hides the screen; the game goes on.</summary>
    public void Ignore()
    {
        lastFrameOpen = Time.Frame;
        Object.SetActive(false);
    }

    public void GoToSupportPages() => ShowPanel(supportPagesPanel);
    public void GoBack() => ShowPanel(mainPanel);
    public void GoToLog() => QelEditorUtils.OpenLogDirectory();

    /// <summary>Opens an email with the report, for the player to read and send.</summary>
    public void Submit() => SendEmail(OnlineServices.SupportMail, "Tessaroon - Error report ", MakeReport());

    public static void SendEmail(string address, string subject, string body) =>
        Links.Open($"mailto:{address}?subject={EscapeURL(subject)}&body={EscapeURL(body)}");

    public static string EscapeURL(string text) => Uri.EscapeDataString(text);

    internal string MakeReport() =>
        "There was an error on Tessaroon. Details:\n"
        + $"- Version: {QelConstants.data.version}{(QelUtils.GameIsModded() ? " Modded" : "")} "
        + $"(r{GCNS.releaseNumber}, {GCNS.buildCommit}, {GCNS.buildDate}) "
        + $"\n- Device Model: {DeviceInfo.Model}\n- Operating System: {RuntimeInformation.OSDescription}"
        + $"\n- Current scene: \n{QuorBase.sceneName}\n- Stacktrace: \n{errorMessage}"
        + "\nIf you wish, you can add details and/or a screenshot below.\n";

    private static bool IsCloseKeyPressed()
    {
        if (Input.WentDown(KeyCode.Escape) || Input.WentDown(KeyCode.Return)) return true;
        foreach (GamePad pad in GamePad.All)
            if (pad.WentDown(PadButton.South) || pad.WentDown(PadButton.East) || pad.WentDown(PadButton.Start)) return true;
        return false;
    }

    private void Initiate()
    {
        initiated = true;
        Scenes.Keep(Object);
        SetUpButton(btnSubmit, "error.submit", Submit, isAvailable: OnlineServices.SupportMail.Length > 0);
        SetUpButton(btnLog, "error.openLog", GoToLog, isAvailable: !DeviceInfo.IsMobile);
        SetUpButton(btnIgnore, "error.ignore", Ignore);
        SetUpButton(btnBack, "error.goBack", GoBack);
        SetUpButton(btnFaq, "error.faq", OnlineServices.SupportFaq);
        SetUpButton(btnDiscord, "error.discord", OnlineServices.SupportDiscord);
        SetUpButton(btnSteam, "error.steam", OnlineServices.SupportSteam);
        bool hasPages = btnFaq.Object.ActiveSelf || btnDiscord.Object.ActiveSelf || btnSteam.Object.ActiveSelf;
        SetUpButton(btnSupport, "error.supportPages", GoToSupportPages, hasPages);
        txtTitle.Object.Add(new LabelLocalizer { Token = "error.somethingWentWrong" });
    }

    private void ShowPanel(SceneObject panel)
    {
        mainPanel.SetActive(panel == mainPanel);
        supportPagesPanel.SetActive(panel == supportPagesPanel);
    }

    private static void SetUpButton(Button button, string key, string page) =>
        SetUpButton(button, key, () => Links.Open(page), isAvailable: page.Length > 0);

    private static void SetUpButton(Button button, string key, Action action, bool isAvailable = true)
    {
        button.Clicked += action;
        button.Object.SetActive(isAvailable);
        button.Object.Add(new LabelLocalizer { Token = key });
    }

    private static string Shorten(string message)
    {
        string[] lines = message.TrimEnd().Split('\n');
        IEnumerable<string> shownLines = lines.Take(MaxLines).Select(static line => line.Truncate(MaxLineLength)!.TrimEnd());
        return string.Join('\n', shownLines) + (lines.Length > MaxLines ? "\n..." : "");
    }
}
