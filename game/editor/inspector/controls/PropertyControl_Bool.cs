namespace Tessaroon;

/// <summary>On or off, as two halves of one switch.</summary>
public sealed class PropertyControl_Bool : PropertyControl
{
    private Tabs halves = null!;

    /// <summary>What is shown; setting it stores nothing.</summary>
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
