using System.Text.Encodings.Web;
using System.Text.Json;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Describes the state of the scene as one line of JSON.</summary>
internal static class SceneState
{
    private static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Tell()
    {
        var state = new Dictionary<string, object?>
        {
            ["scene"] = QuorBase.sceneName,
            ["texts"] = ScreenReader.Texts().ConvertAll(static found => found.Text.Plain),
            ["focus"] = Interface.Selected?.Name,
            ["popup"] = null,
        };
        foreach (QuorBase script in World.FindAll<QuorBase>())
            if (script is ITellsState teller) teller.TellState(state);
        return JsonSerializer.Serialize(state, plain);
    }
}
