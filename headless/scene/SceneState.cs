/*
 * Gathers general facts about the scene in a dictionary, lets each script that is an
 * IStateReporter add or replace entries, and serializes the result. Reporters run last, so theirs
 * win over the general values, such as the null for the popup.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Describes the state of the scene as one line of JSON.</summary>
internal static class SceneState
{
    private static readonly JsonSerializerOptions jsonOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Describe()
    {
        var state = new Dictionary<string, object?>
        {
            ["scene"] = QuorBase.sceneName,
            ["texts"] = ScreenInspector.FindTexts().ConvertAll(static found => found.Text.Plain),
            ["focus"] = Interface.Selected?.Name,
            ["popup"] = null,
        };
        foreach (QuorBase script in World.FindAll<QuorBase>())
            if (script is IStateReporter reporter) reporter.ReportState(state);
        return JsonSerializer.Serialize(state, jsonOptions);
    }
}
