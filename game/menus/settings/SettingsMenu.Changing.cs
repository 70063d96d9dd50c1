/*
 * Steps, shows and applies the values of settings rows. UpdateSetting does the work for one row:
 * it reads the value through its SettingsTable entry, lets ChangeValue step it and write the
 * label, and then applies it. Rows with deferUpdate instead keep the new value in CachedValue
 * until Activate confirms it in UpdateDeferred. A row needs a Refresh first, because that stores
 * initialValue, against which pending changes and needed restarts are judged.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>Changes and shows the values of rows, depending on their type.</summary>
public sealed partial class SettingsMenu
{
    public enum Interaction
    {
        /// <summary>Reads and shows the value again.</summary>
        Refresh,
        /// <summary>Runs an action, or applies a value that waits to be confirmed.</summary>
        Activate,
        /// <summary>A press on the description.</summary>
        ActivateInfo,
        Increment,
        Decrement,
    }

    private const int MaxAntialiasingSamples = 8;

    public void UpdateSelectedSetting(Interaction action)
    {
        // The index is -1 while the tabs have the focus, and selectedSetting would then throw.
        if (selectedIndex >= 0 && selectedIndex < currentSettings.Count) UpdateSetting(selectedSetting, action);
    }

    public void UpdateSetting(PauseSettingButton setting, Interaction action)
    {
        if (setting.isAction)
        {
            if (action == Interaction.Activate) RunAction(setting);
            return;
        }
        if (!SettingsTable.Values.TryGetValue(setting.Name, out SettingsTable.Entry? entry))
        {
            Log.Error($"No getter for {setting.Name}!");
            return;
        }
        if (action == Interaction.ActivateInfo && isMobile && entry.OnInfoTap is { } onInfoTap)
        {
            onInfoTap();
            return;
        }
        if (setting.Name == "inputOffset") offsetButton = setting;
        if (action == Interaction.Refresh) setting.CachedValue = null;
        // A deferred row goes on from its unconfirmed value, so several steps add up; other rows
        // read the live value each time. Refresh has just dropped the cached value and so returns
        // to the live one.
        object value = (setting.deferUpdate ? setting.CachedValue : null) ?? entry.Read(setting);
        // Taken before the change, so that the restart count below moves only when the row leaves
        // or regains its initial value.
        bool wasInitial = Equals(setting.initialValue, value);
        bool isChanged = action != Interaction.Activate && ChangeValue(setting, ref value, action);
        // ChangeValue may have clamped the value by now, so the baseline is what the row holds,
        // not the raw reading.
        if (action == Interaction.Refresh) setting.initialValue = value;
        // Must follow ChangeValue, which has already written the plain value into the same label.
        if (entry.Describe?.Invoke(setting, value) is { } text) setting.valueLabel.Content = text;

        if (setting.deferUpdate) UpdateDeferred(setting, entry, value, action);
        else if (isChanged && action != Interaction.Refresh)
        {
            entry.Apply(setting, value);
            bool isInitial = Equals(setting.initialValue, value);
            // A number moved from an initial 10 to 20 and then 30 counts once, and going back to
            // 10 takes that away.
            if (setting.restartOnChange && isInitial != wasInitial) CountForRestart(setting, isInitial ? -1 : 1);
        }
        if (!isChanged || action is not (Interaction.Increment or Interaction.Decrement)) return;
        setting.PlayArrowAnimation(action == Interaction.Increment);
        pauseMenu.PlayMenuSfx(SfxSound.MobileButton);
    }

    /// <summary>Only applies the value when it is confirmed.</summary>
    private void UpdateDeferred(PauseSettingButton setting, SettingsTable.Entry entry, object value, Interaction action)
    {
        bool isPending = !Equals(setting.initialValue, value);
        setting.CachedValue = action == Interaction.Refresh ? null : value;
        ShowHint(setting, isPending && action != Interaction.Activate ? "pauseMenu.confirmInstruction" : null);
        if (!isPending || action != Interaction.Activate) return;
        // The confirmed value becomes the baseline, so a second Activate finds nothing pending and
        // doesn't apply it again.
        setting.initialValue = value;
        // Comes after the confirm hint was cleared above, which would otherwise hide the restart
        // hint at once.
        if (setting.restartOnChange) CountForRestart(setting, 1);
        entry.Apply(setting, value);
    }

    /// <summary>
    /// Counts changes that need a restart and, on a level's path, shows that in the row, so that players know before they leave
    /// the page.
    /// </summary>
    private void CountForRestart(PauseSettingButton setting, int change)
    {
        settingsThatRequireRestart += change;
        ShowHint(setting, change > 0 && controller.gameworld && !isLevelEditor ? "pauseMenu.restartInstruction" : null);
    }

    private static void ShowHint(PauseSettingButton setting, string? key)
    {
        if (key != null) setting.confirmText.Content = QelString.Get(key);
        setting.confirmText.Object.SetActive(key != null);
    }

    /// <summary>
    /// Chooses how to step by the runtime type of the value, and returns whether the value differs
    /// afterwards. A Refresh has step 0 but still comes through here, because this also writes the
    /// label.
    /// </summary>
    private static bool ChangeValue(PauseSettingButton setting, ref object value, Interaction action)
    {
        object previous = value;
        int step = action switch { Interaction.Increment => 1, Interaction.Decrement => -1, _ => 0 };
        switch (value)
        {
            case int number when setting.type == "Samples":
                // Doubles or halves within 1 to 8: up from 8 gives 16, which is cut to 8, and down
                // from 1 gives 0, which is raised to 1.
                value = Math.Clamp(step > 0 ? 2 * Math.Max(number, 1) : step < 0 ? number / 2 : number, 1, MaxAntialiasingSamples);
                setting.valueLabel.Content = value is 1 ? QelString.Get("pauseMenu.settings.off") : $"{value}x";
                break;
            case int number:
                value = ChangeNumber(setting, number, step);
                setting.valueLabel.Content = string.Create(CultureInfo.InvariantCulture, $"{value}{UnitOf(setting)}");
                break;
            case bool flag:
                value = action == Interaction.Refresh ? flag : !flag;
                setting.valueLabel.Content = QelString.Get(value is true ? "pauseMenu.settings.on" : "pauseMenu.settings.off");
                break;
            case Resolution resolution:
                value = ChangeResolution(resolution, step);
                var (width, height) = (((Resolution)value).Width, ((Resolution)value).Height);
                setting.valueLabel.Content = $"{width}x{height}";
                break;
            case SystemLanguage language:
                value = Next(QelString.AvailableLanguages, language, step);
                ShowLanguage(setting.valueLabel, (SystemLanguage)value);
                break;
            case Enum choice:
                value = Next([.. Enum.GetValues(choice.GetType()).Cast<Enum>().Order()], choice, step);
                setting.valueLabel.Content = QelString.Get($"pauseMenu.settings.{choice.GetType().Name}.{value}");
                break;
        }
        return !Equals(previous, value);
    }

    private static int ChangeNumber(PauseSettingButton setting, int number, int step)
    {
        // A changeBy of 0 means that the layout gives none, and the step is then 1.
        int size = setting.changeBy < 1 ? 1 : QelInput.usesSmallSteps ? setting.changeBySmall : setting.changeBy;
        // Continue with round numbers after the minimum: 10 % and 20 % come after 1 %, not 11 % and 21 %.
        if (step > 0 && setting.hasRange && number == setting.minInt) number -= number % size;
        // Steps are added unless multiplyBy is at least 1. Division drops the remainder, so with a
        // multiplyBy of 2, 5 goes down to 2.
        if (setting.multiplyBy < 1) number += step * size;
        else if (step > 0) number *= setting.multiplyBy;
        else if (step < 0) number /= setting.multiplyBy;
        if (!setting.hasRange) return number;
        number = Math.Clamp(number, setting.minInt, setting.maxInt);
        setting.leftArrow.Graphic!.Transform.ScaleXY(number == setting.minInt ? 0 : 1);
        setting.rightArrow.Graphic!.Transform.ScaleXY(number == setting.maxInt ? 0 : 1);
        return number;
    }

    private static string UnitOf(PauseSettingButton setting)
    {
        if (setting.unit.Length == 0) return "";
        string text = QelString.GetWithCheck("editor.unit." + setting.unit, out bool exists);
        return exists ? text : setting.unit;
    }

    /// <summary>
    /// Returns the next or previous choice, and continues at the other end of the list. A value outside the list counts as the
    /// first one.
    /// </summary>
    private static T Next<T>(T[] choices, T choice, int step)
    {
        int index = Math.Max(0, Array.IndexOf(choices, choice));
        // Adding the length keeps the index from going negative: with 3 choices, one back from 0
        // gives (0 - 1 + 3) % 3 = 2. The list must not be empty, or the remainder throws.
        return choices[(index + step + choices.Length) % choices.Length];
    }

    private static Resolution ChangeResolution(Resolution resolution, int step)
    {
        Resolution[] available = resolutions;
        // An unlisted size gives -1, which the clamp turns into 0, the smallest size, for every
        // step. Unlike Next, this stops at both ends.
        int index = Array.FindIndex(available, each => (each.Width, each.Height) == (resolution.Width, resolution.Height));
        return available[Math.Clamp(index + step, 0, available.Length - 1)];
    }

    /// <summary>Shows the name of a language in that language, with suitable letters.</summary>
    private static void ShowLanguage(Text label, SystemLanguage language)
    {
        FontData font = QelString.GetFontDataForLanguage(language);
        label.Font = label.Font with { Language = font.font.Language };
        label.Content = GetNativeLanguageName(language);
    }
}
