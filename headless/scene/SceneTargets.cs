using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Finds where a script clicks if it names a text or an object. Neither may be hidden.</summary>
internal static class SceneTargets
{
    /// <param name="target">
    /// <c>"Save"</c> for a control or another clickable object with this text, <c>@name</c> for the object with this name.
    /// </param>
    public static Vector2 Find(string target)
    {
        string textOrName = target.Trim('"').TrimStart('@');
        if (target[0] == '@') return FindObjectPixel(textOrName);
        bool wasFound = false;
        foreach ((Text text, Vector2 pixel) in ScreenInspector.FindTexts())
        {
            if (text.Plain.Trim() != textOrName) continue;
            wasFound = true;
            if (text.Object.GetInParents<Control>() is { IsInteractable: true } control)
                return ScreenInspector.FindVisibleCentre(control.Object.RectTransform) ?? pixel;
            if (text.Object.GetInParents<IPointerTarget>() != null) return pixel;
        }
        throw new StepException(wasFound ? "this text can't be clicked now" : "this text isn't on the screen");
    }

    private static Vector2 FindObjectPixel(string name)
    {
        SceneObject target = World.FindObject(name)
            ?? throw new StepException("the scene has no active object with this name");
        Vector2? pixel = target.Transform is RectTransform rect
            ? ScreenInspector.FindVisibleCentre(rect) : ScreenInspector.WorldToPixel(target.Transform.Position, target.Get<Renderer>());
        return pixel ?? throw new StepException("this object isn't visible now");
    }
}
