namespace Tessaroon;

/// <summary>Edits the values of an effect that a level adds by name. Reports those that the effect doesn't accept.</summary>
public sealed class PropertyControl_EffectValues : PropertyControl_Components
{
    public override bool HasSheet => false;

    /// <summary>Also checks the text again, because another effect may have been chosen.</summary>
    public override void SetEnabled(bool enabled, bool shown)
    {
        base.SetEnabled(enabled, shown);
        UpdateError();
    }

    protected override (string Message, int Start, int Length)? CheckText() =>
        FindError(text, AddableEffects.TypeOf(EditedEvent?.GetString("component") ?? ""));

    /// <param name="effect">
    /// The chosen effect. Null if none is chosen yet, because players may type the values first; then any names and values are
    /// accepted.
    /// </param>
    internal static (string Message, int Start, int Length)? FindError(string text, Type? effect) => FindError(
        text, name => effect == null || AddableEffects.HasField(effect, name),
        (name, value) => effect == null || AddableEffects.CanSetField(effect, name, value));
}
