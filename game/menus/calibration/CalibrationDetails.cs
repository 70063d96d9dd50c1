using System.Collections;
using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>
/// A panel with the results, which slides in from the left. On phones, it may have a button to send them to the makers of the
/// game.
/// </summary>
public sealed class CalibrationDetails : Component
{
    private const float SlideSeconds = 0.3f, HiddenEdge = 10, Height = 278, HeightToSend = 330;
    private static readonly string[] namedEarphones = ["AirPods Pro", "AirPods", "Powerbeats Pro"];

    public RectTransform detailsPanel = null!, detailsTab = null!;
    public Button detailsTabButton = null!;
    /// <summary>Points in the direction in which a click moves the panel.</summary>
    public Image tabArrow = null!;
    /// <summary>Names and values, one pair for each line.</summary>
    public Text[] calibrationNames = [], calibrationInfo = [];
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
        detailsPanel.SetAnchorPosX(-detailsTab.Size.X);
        detailsTabButton.Clicked += DetailsTabClick;
        sendButton.Clicked += UploadData;
        detailsTabButton.IsInteractable = false;
    }

    public void Show(string offset, string deviation, scrCalibrationPlanet.InputType input)
    {
        CalibrationPreset preset = scrConductor.currentPreset;
        string name = preset.outputName ?? "";
        exportOutputName = namedEarphones.FirstOrDefault(known => name.Contains(known, StringComparison.Ordinal)) ?? name;
        (exportInputOffset, exportStandardDeviation, inputType) = (offset, deviation, input);
        (string Key, string Value)[] lines =
        [
            ("inputOffset", offset + "ms"), ("standardDeviation", deviation + "ms"),
            ("operatingSystem", RuntimeInformation.OSDescription), ("deviceModel", DeviceInfo.Model),
            ("inputType", QelString.GetEnumValue(input)), ("outputType", QelString.GetEnumValue(preset.outputType)),
            ("outputName", exportOutputName == CalibrationPreset.Anything ? preset.ReadableOutputName() : exportOutputName),
        ];
        for (int i = 0; i < lines.Length; i++)
        {
            calibrationNames[i].Content = QelString.Get("calibration." + lines[i].Key) + QelString.GetColon();
            calibrationInfo[i].Content = lines[i].Value;
        }
    }

    /// <summary>Shows or hides the tab at the edge of the screen that opens the panel.</summary>
    public void ShowDetailsTab(bool show)
    {
        detailsTabButton.IsInteractable = show;
        if (!show) showingInformationPanel = false;
        bool canSend = DeviceInfo.IsMobile && MakerServices.CalibrationUpload.Length > 0;
        privacyPolicyText.Object.SetActive(canSend);
        sendButton.Object.SetActive(canSend);
        detailsPanel.SizeDelta = detailsPanel.SizeDelta with { Y = canSend ? HeightToSend : Height };
        SlideTo(show ? 0 : -detailsTab.Size.X);
    }

    public void DetailsTabClick()
    {
        showingInformationPanel = !showingInformationPanel;
        SlideTo(showingInformationPanel ? detailsPanel.Size.X - HiddenEdge : 0);
    }

    public void UploadData() => StartRoutine(UploadDataCo());

    private void SlideTo(float x)
    {
        tabArrow.Sprite = Icons.Load(showingInformationPanel ? "chevron-left" : "chevron-right");
        Tweens.Kill(detailsPanel);
        detailsPanel.SlideXTo(x, SlideSeconds, Ease.OutExpo).OnRealTime();
    }

    private IEnumerator UploadDataCo()
    {
        sendButton.IsInteractable = false;
        using var form = new MultipartFormDataContent();
        foreach ((string name, string value) in Fields()) form.Add(new StringContent(value), name);
        Tell(loadingColor, "calibration.uploadingProcess", Color.Black);
        WebRequest request = Web.Post(MakerServices.CalibrationUpload, form);
        yield return request;
        if (request.HasFailed)
        {
            sendButton.IsInteractable = true;
            Log.Warning($"The calibration was not sent: {request.Error}");
            Tell(errorColor, "calibration.uploadingError", Color.White, ("error", request.Error));
        }
        else
        {
            Tell(successColor, "calibration.uploadingSuccess", Color.Black);
            Log.Message("Form upload complete!");
        }
    }

    private void Tell(Color color, string key, Color ink, params ReadOnlySpan<(string, object?)> values)
    {
        sendImage.Color = color;
        (sendButtonLabel.Content, sendButtonLabel.Color) = (QelString.Get(key, values), ink);
    }

    private (string Name, string Value)[] Fields() =>
    [
        ("platform", Or($"{DeviceInfo.Platform}")), ("operating_system", Or(RuntimeInformation.OSDescription)),
        ("device_model", Or(DeviceInfo.Model)), ("input_type", Or($"{inputType}")),
        ("output_type", Or($"{scrConductor.currentPreset.outputType}")), ("output_name", Or(exportOutputName)),
        ("input_offset", Or(exportInputOffset)), ("priority", "1"), ("confident", "true"),
        ("standard_deviation", Or(exportStandardDeviation)), ("game", "korvex"), ("release", $"{GCNS.releaseNumber}"),
        ("build", GCNS.buildCommit ?? ""),
    ];

    private static string Or(string value) => value.Length > 0 ? value : "[Not Found]";
}
