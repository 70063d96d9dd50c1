using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Finds what a script means by a text or a name: a control that a player could click now.</summary>
internal static class SceneTargets
{
    /// <param name="target"><c>"Save"</c> for what shows this text, <c>@name</c> for what has this name.</param>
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
        throw new StepException(isThere ? "nothing there can be clicked now" : "no such text is on the screen");
    }

    private static Vector2 PixelOfNamed(string name)
    {
        SceneObject thing = World.FindObject(name)
            ?? throw new StepException("nothing in the scene has this name, or it is switched off");
        Vector2? pixel = thing.Transform is RectTransform rect
            ? ScreenReader.PixelOf(rect) : ScreenReader.PixelInWorld(thing.Transform.Position, thing.Get<Renderer>());
        return pixel ?? throw new StepException("it cannot be seen now");
    }
}
