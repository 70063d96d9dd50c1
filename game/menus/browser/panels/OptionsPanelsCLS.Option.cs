namespace Tessaroon;

public sealed partial class OptionsPanelsCLS
{
    private static readonly Color unhighlightedColor = Color.Clear, highlightedColor = new(1, 1, 1, 0.75f);
    private static readonly Color unselectedColor = new(1, 1, 1, 0.75f), selectedColor = Color.Hex("FFFDBD");
    private static readonly Color highlightedTextColor = Palette.Ink;

    /// <summary>An entry of a panel: a switch, a sort order or an action.</summary>
    public sealed class Option
    {
        private const float animDuration = 0.15f;

        /// <summary>False while the saved states are restored, which must not trigger any action.</summary>
        internal static bool initialized;

        public required OptionName name;
        public required Image image;
        public required Text text;
        public required Image icon;
        /// <summary>Shows that the entry is on.</summary>
        public required Image mark;
        /// <summary>Whether the entry can be switched off. Sort orders stay on until another one is chosen.</summary>
        public bool canBeUnselected;
        public bool highlighted, selected;

        private static OptionsPanelsCLS panelsCLS => cls.optionsPanels;

        public void SetState(bool _highlighted, bool _selected)
        {
            bool highlightChanges = highlighted != _highlighted, selectionChanges = selected != _selected;
            highlighted = _highlighted;
            selected = _selected;
            if (highlightChanges)
            {
                Tweens.Kill(image);
                image.ColorTo(highlighted ? highlightedColor : unhighlightedColor, animDuration);
            }
            if (highlightChanges || selectionChanges)
            {
                Color textColor = highlighted ? highlightedTextColor : selected ? selectedColor : unselectedColor;
                Tweens.Kill(text);
                text.ColorTo(textColor, animDuration);
                icon.Color = mark.Color = textColor;
                mark.Object.SetActive(selected);
            }
            if (initialized && selectionChanges && (selected || canBeUnselected)) RunAction();
        }

        /// <summary>Toggles a switch, reverses a sort order that is already selected, and selects any other entry.</summary>
        public void Activate(bool isShown = true)
        {
            if (selected && sortings.Contains(name)) panelsCLS.ReverseOrder();
            SetState(isShown, !canBeUnselected || !selected);
        }

        private void RunAction()
        {
            switch (name)
            {
                case OptionName.Find: panelsCLS.StartRoutine(panelsCLS.ToggleSearchMode(selected)); break;
                case OptionName.SpeedTrial: panelsCLS.ToggleSpeedTrial(); break;
                case OptionName.NoFail: panelsCLS.ToggleNoFail(); break;
                case OptionName.UnlockKeyLimiter: panelsCLS.ToggleUnlockKeyLimiter(); break;
                case OptionName.Delete:
                    cls.DeleteLevel();
                    panelsCLS.UpdateDeleteOption();
                    break;
                default: panelsCLS.Sort(this); break;
            }
        }
    }
}
