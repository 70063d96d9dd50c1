namespace Tessaroon;

/// <summary>The values of an effect that a level adds by name, as a text. Says what the chosen effect cannot take.</summary>
public sealed class PropertyControl_EffectValues : PropertyControl_Components
{
    public override bool HasSheet => false;

    /// <summary>Another effect may have been chosen.</summary>
    public override void SetEnabled(bool enabled, bool shown)
    {
        base.SetEnabled(enabled, shown);
        ShowFault();
    }

    protected override (string Words, int Start, int Length)? CheckText() =>
        FindFault(text, AddableEffects.TypeOf(Edited?.GetString("component") ?? ""));

    /// <param name="effect">Null while none is chosen, which may happen last.</param>
    internal static (string Words, int Start, int Length)? FindFault(string text, Type? effect) => FindFault(
        text, name => effect == null || AddableEffects.HasField(effect, name),
        (name, value) => effect == null || AddableEffects.CanTake(effect, name, value));
}
