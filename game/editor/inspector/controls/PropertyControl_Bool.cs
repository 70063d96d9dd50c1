namespace Tessaroon;

/// <summary>Edits a Boolean with two buttons, on and off.</summary>
public sealed class PropertyControl_Bool : PropertyControl
{
    private Tabs halves = null!;

    /// <summary>The shown value. Setting it doesn't store it in the event.</summary>
    public bool value { get => halves.Chosen == 0; set => halves.Chosen = value ? 0 : 1; }

    public override void Setup()
    {
        halves = Tabs.Make(Area, "editor.on", "editor.off");
        halves.Buttons[0].Clicked += () => SetValue(true);
        halves.Buttons[1].Clicked += () => SetValue(false);
        selectables.AddRange(halves.Buttons);
    }

    public override void Show(LevelEvent evnt) => value = evnt.GetBool(propertyInfo.name);

    public void SetValue(bool on)
    {
        value = on;
        Store(on);
    }
}
