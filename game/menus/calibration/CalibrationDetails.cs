/*
 * Moves a panel between three places along x: wholly hidden, only its tab in view, and open. Show
 * should come first, because it fills the labels and keeps the strings that are sent later.
 * ShowDetailsTab then brings in the tab, whose clicks flip showingInformationPanel and slide the
 * panel. UploadData starts a coroutine that posts the kept strings and reports its progress on the
 * send button.
 */
using System.Collections;
using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>
/// A panel with the results, which slides in from the left. On phones, it may have a button to send them to the makers of the
/// game.
/// </summary>
public sealed class CalibrationDetails : Component
{
    /// <summary>
    /// The 52 units between the two heights make room for the send button, which is 40 high.
    /// </summary>
    private const float SlideSeconds = 0.3f, HiddenWidth = 10, Height = 278, HeightWithSendButton = 330;
    /// <summary>
    /// The first match wins, so a longer name must come before one that it contains: with "AirPods"
    /// first, "My AirPods Pro" would be cut to "AirPods".
    /// </summary>
    private static readonly string[] knownEarphones = ["AirPods Pro", "AirPods", "Powerbeats Pro"];

    public RectTransform detailsPanel = null!, detailsTab = null!;
    public Button detailsTabButton = null!;
    /// <summary>Points in the direction in which a click moves the panel.</summary>
    public Image tabArrow = null!;
    /// <summary>Names and values, one pair for each line.</summary>
    public Text[] calibrationLabels = [], calibrationInfo = [];
    public Text privacyPolicyText = null!, sendButtonLabel = null!;
    public Button sendButton = null!;
    public Image sendImage = null!;
    public Color loadingColor = Palette.Gold, successColor = Palette.Mint, errorColor = Palette.Coral;
    /// <summary>Whether the panel is open.</summary>
    public bool showingInformationPanel;
    public string exportInputOffset = "", exportStandardDeviation = "", exportOutputName = "";

    private scrCalibrationPlanet.InputType inputType;

    public override void OnCreate()
    {
        // The panel's right edge is its pivot, and the tab sticks out beyond it. At x = 0 the tab
        // would still show, so its width is subtracted too: -40 for a tab of 40.
        detailsPanel.SetAnchorPosX(-detailsTab.Size.X);
        detailsTabButton.Clicked += DetailsTabClick;
        sendButton.Clicked += UploadData;
        detailsTabButton.IsInteractable = false;
    }

    public void Show(string offset, string deviation, scrCalibrationPlanet.InputType input)
    {
        CalibrationPreset preset = scrConductor.currentPreset;
        string name = preset.outputName ?? "";
        exportOutputName = knownEarphones.FirstOrDefault(model => name.Contains(model, StringComparison.Ordinal)) ?? name;
        exportInputOffset = offset;
        exportStandardDeviation = deviation;
        inputType = input;
        (string Key, string Value)[] lines =
        [
            ("inputOffset", offset + "ms"), ("standardDeviation", deviation + "ms"),
            ("operatingSystem", RuntimeInformation.OSDescription), ("deviceModel", DeviceInfo.Model),
            ("inputType", QelString.GetEnumValue(input)), ("outputType", QelString.GetEnumValue(preset.outputType)),
            ("outputName", exportOutputName == CalibrationPreset.Wildcard ? preset.ReadableOutputName() : exportOutputName),
        ];
        // Both label arrays need at least as many elements as there are lines, or this throws.
        for (int i = 0; i < lines.Length; i++)
        {
            calibrationLabels[i].Content = QelString.Get("calibration." + lines[i].Key) + QelString.GetColon();
            calibrationInfo[i].Content = lines[i].Value;
        }
    }

    /// <summary>Shows or hides the tab at the edge of the screen that opens the panel.</summary>
    public void ShowDetailsTab(bool show)
    {
        detailsTabButton.IsInteractable = show;
        if (!show) showingInformationPanel = false;
        // An empty upload address turns sending off, even on phones.
        bool canSend = DeviceInfo.IsMobile && OnlineServices.CalibrationUpload.Length > 0;
        privacyPolicyText.Object.SetActive(canSend);
        sendButton.Object.SetActive(canSend);
        detailsPanel.SizeDelta = detailsPanel.SizeDelta with { Y = canSend ? HeightWithSendButton : Height };
        SlideTo(show ? 0 : -detailsTab.Size.X);
    }

    public void DetailsTabClick()
    {
        showingInformationPanel = !showingInformationPanel;
        // A panel 420 wide opens to x = 410, so its leftmost 10 units stay off the screen.
        SlideTo(showingInformationPanel ? detailsPanel.Size.X - HiddenWidth : 0);
    }

    public void UploadData() => StartRoutine(UploadDataCo());

    /// <summary>
    /// The arrow is chosen from showingInformationPanel, so callers update that flag first. Killing
    /// the running slide keeps two tweens from pulling at the same panel.
    /// </summary>
    private void SlideTo(float x)
    {
        tabArrow.Sprite = Icons.Load(showingInformationPanel ? "chevron-left" : "chevron-right");
        Tweens.Kill(detailsPanel);
        detailsPanel.SlideXTo(x, SlideSeconds, Ease.OutExpo).OnRealTime();
    }

    private IEnumerator UploadDataCo()
    {
        // Blocks a second upload while this one runs. Only a failure enables the button again, for
        // another try.
        sendButton.IsInteractable = false;
        // In an iterator, the form is disposed of when the routine ends, not at the yield, so it
        // outlives the request.
        using var form = new MultipartFormDataContent();
        foreach ((string name, string value) in GetFormFields()) form.Add(new StringContent(value), name);
        ShowStatus(loadingColor, "calibration.uploadingProcess", Color.Black);
        WebRequest request = Web.Post(OnlineServices.CalibrationUpload, form);
        yield return request;
        if (request.HasFailed)
        {
            sendButton.IsInteractable = true;
            Log.Warning($"The calibration was not sent: {request.Error}");
            ShowStatus(errorColor, "calibration.uploadingError", Color.White, ("error", request.Error));
        }
        else
        {
            ShowStatus(successColor, "calibration.uploadingSuccess", Color.Black);
            Log.Message("Form upload complete!");
        }
    }

    private void ShowStatus(Color color, string key, Color textColor, params ReadOnlySpan<(string, object?)> values)
    {
        sendImage.Color = color;
        (sendButtonLabel.Content, sendButtonLabel.Color) = (QelString.Get(key, values), textColor);
    }

    /// <summary>
    /// The offset and deviation go out as Show received them, without the "ms" of the display.
    /// Empty texts become "[Not Found]", except for the build, which may be empty.
    /// </summary>
    private (string Name, string Value)[] GetFormFields() =>
    [
        ("platform", ValueOrNotFound($"{DeviceInfo.Platform}")), ("operating_system", ValueOrNotFound(RuntimeInformation.OSDescription)),
        ("device_model", ValueOrNotFound(DeviceInfo.Model)), ("input_type", ValueOrNotFound($"{inputType}")),
        ("output_type", ValueOrNotFound($"{scrConductor.currentPreset.outputType}")), ("output_name", ValueOrNotFound(exportOutputName)),
        ("input_offset", ValueOrNotFound(exportInputOffset)), ("priority", "1"), ("confident", "true"),
        ("standard_deviation", ValueOrNotFound(exportStandardDeviation)), ("game", "korvex"), ("release", $"{GCNS.releaseNumber}"),
        ("build", GCNS.buildCommit ?? ""),
    ];

    private static string ValueOrNotFound(string value) => value.Length > 0 ? value : "[Not Found]";
}
