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
        string wanted = target.Trim('"').TrimStart('@');
        if (target[0] == '@') return PixelOfNamed(wanted);
        bool isThere = false;
        foreach ((Text text, Vector2 pixel) in ScreenReader.Texts())
        {
            if (text.Plain.Trim() != wanted) continue;
            isThere = true;
            if (text.Object.GetInParents<Control>() is { IsInteractable: true } control)
                return ScreenReader.PixelOf(control.Object.RectTransform) ?? pixel;
            if (text.Object.GetInParents<IPointerTarget>() != null) return pixel;
        }
        throw new StepException(isThere ? "this text can't be clicked now" : "this text isn't on the screen");
    }

    private static Vector2 PixelOfNamed(string name)
    {
        SceneObject thing = World.FindObject(name)
            ?? throw new StepException("the scene has no active object with this name");
        Vector2? pixel = thing.Transform is RectTransform rect
            ? ScreenReader.PixelOf(rect) : ScreenReader.PixelInWorld(thing.Transform.Position, thing.Get<Renderer>());
        return pixel ?? throw new StepException("this object isn't visible now");
    }
}
