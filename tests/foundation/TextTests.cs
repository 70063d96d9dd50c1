/*
 * Tests how texts are looked up, replaced and overridden, and checks the shipped localization
 * files themselves. The chosen language and the mobile switch are static, so the constructor and
 * Dispose set the language to English, and tests that force the mobile variant switch it off
 * again. A translator's file written to Folder only takes effect after Localization.ClearCache.
 * The content checks read each language through TextsOf and compare entries by key, with NamesIn
 * picking out the parts that a translation must keep.
 */
using System.Text.RegularExpressions;
using SkiaSharp;
using Tessaroon.Engine;
using Tessaroon.Tests.Save;

namespace Tessaroon.Tests.Foundation;

public partial class TextTests : SaveTest
{
    /// <summary>
    /// These are beginnings of keys, not whole keys: "KeyCode.Page" also covers "KeyCode.PageUp". A
    /// short entry can therefore exempt more keys from the check for missing translations than
    /// intended.
    /// </summary>
    private static readonly string[] sharedKeys =
    [
        "editor.ok", "editor.unit.bpm", "editor.unit.fps", "editor.unit.ms", "editor.unit.s", "editor.unit.x",
        "enum.AudioOutputType.Bluetooth", "enum.FontName.", "error.discord", "error.steam",
        "KeyCode.Backspace", "KeyCode.Delete", "KeyCode.End", "KeyCode.Escape", "KeyCode.Home", "KeyCode.Keypad", "KeyCode.Page",
        "KeyCode.LeftShift", "KeyCode.Return", "levelSelect.korvex", "levelSelect.tessaroon", "levelSelect.zephrane",
        "PadButton.LeftShoulder", "PadButton.Start",
        "pauseMenu.link.bluesky", "pauseMenu.link.twitter", "pauseMenu.link.youtube",
        // Level files contain the word for "no tag". Only its existing translations are recognised when they are read.
        "editor.noConditionalTag",
        // Texts that only testers see.
        "mobileMenu.debug",
    ];

    /// <summary>
    /// xUnit creates a new instance for each test, so each one starts in English, whatever ran
    /// before.
    /// </summary>
    public TextTests() => QelString.ChangeLanguage(SystemLanguage.English);

    public override void Dispose()
    {
        QelString.ChangeLanguage(SystemLanguage.English);
        base.Dispose();
    }

    [Fact]
    public void Texts_come_in_the_chosen_language_or_in_English()
    {
        QelString.ChangeLanguage(SystemLanguage.Chinese);
        Assert.Equal((SystemLanguage.ChineseSimplified, "简体中文"),
            (QelString.language, QelString.Get("pauseMenu.settings.myLanguage")));
        // This key has no Chinese text, so the English one is returned. Its beginning is listed in
        // sharedKeys, which is why the check for missing translations accepts the gap.
        Assert.Equal("Page up", QelString.Get("KeyCode.PageUp"));
        Assert.Equal("Deutsch",
            Localization.GetLocalizedString("pauseMenu.settings.myLanguage", LangSection.Translations, LangCode.German));
        // A language that can't be chosen falls back to English as a whole, and QelString.language
        // reports English rather than the requested one.
        QelString.ChangeLanguage(SystemLanguage.Ukrainian);
        Assert.Equal(SystemLanguage.English, QelString.language);
        Assert.Equal("", QelString.GetWithCheck("no.such.key", out bool exists));
        Assert.False(exists);
    }

    [Fact]
    public void A_text_gets_the_characters_and_line_spacing_of_its_language_only_once()
    {
        Text text = SceneObject.MakeRect("text").Add<Text>();
        QelString.ChangeLanguage(SystemLanguage.Japanese);
        // The second call must change nothing. If the factor were applied again, the spacing would
        // be 1.1 × 1.1 = 1.21.
        for (int i = 0; i < 2; i++) QelString.SetLocalizedFont(text);
        Assert.Equal(("ja", 1.1f), (text.Font.Language, text.LineSpacing));
    }

    [Fact]
    public void Texts_can_have_a_variant_for_phones()
    {
        QelC.forceMobile = true;
        string onPhone = QelString.Get("status.tryTwoFingers");
        // Switched off before the assertions, so that a failing one can't leave it on for other
        // tests.
        QelC.forceMobile = false;
        Assert.Contains("fingers", onPhone);
        Assert.Contains("keys", QelString.Get("status.tryTwoFingers"));
    }

    [Fact]
    public void A_translation_takes_precedence_over_an_English_variant_for_phones()
    {
        // A line without indentation sets the English text of a key, and an indented one below it
        // the text in the named language. German has no phone variant here, so the lookup must
        // prefer "Drück" to the English "Tap".
        File.WriteAllText(Path.Combine(Folder, "KorvexLocalization.txt"),
            "test.key = Press\n  German = Drück\ntest.key.mobile = Tap\n");
        Localization.ClearCache();
        QelString.ChangeLanguage(SystemLanguage.German);
        QelC.forceMobile = true;
        string onPhone = QelString.Get("test.key");
        QelC.forceMobile = false;
        Assert.Equal("Drück", onPhone);
    }

    /// <summary>
    /// The value of "name" contains a parameter and two replacement patterns of regular
    /// expressions. All of them must come out literally, which rules out a second pass over the
    /// result. In "[[count]]" only the inner pair belongs to the parameter, so the outer pair
    /// remains around the 3.
    /// </summary>
    [Theory]
    [InlineData("[count] of [count]", "3 of 3")]
    [InlineData("[name] plays", "$1 [count] $& plays")]
    [InlineData("[[a guess]] for [unknown] [name", "[[a guess]] for [unknown] [name")]
    [InlineData("[[count]]", "[3]")]
    public void Only_known_parameters_are_replaced_and_their_values_are_inserted_as_plain_text(string text, string expected) =>
        Assert.Equal(expected,
            QelString.ReplaceParameters(text, new Dictionary<string, object?> { ["count"] = 3, ["name"] = "$1 [count] $&" }));

    [Fact]
    public void A_translators_file_overrides_the_texts_of_the_game_in_each_language_separately()
    {
        // "status.loading" is overridden only in English, so German keeps the game's own text. The
        // last line has no equals sign and must not stop the other lines from being read.
        File.WriteAllText(Path.Combine(Folder, "KorvexLocalization.txt"),
            "status.go = Off we go!\n  German = Auf!\nstatus.loading = One moment\nno equals sign\n");
        Localization.ClearCache();
        Assert.Equal("Off we go!", QelString.Get("status.go"));
        QelString.ChangeLanguage(SystemLanguage.German);
        Assert.Equal(("Auf!", "Lädt ..."), (QelString.Get("status.go"), QelString.Get("status.loading")));
        // Drops the overridden texts, which would otherwise stay in the cache for the next test.
        Localization.ClearCache();
    }

    [Fact]
    public void Every_text_key_in_the_source_code_exists()
    {
        string sources = Path.Combine(QuorStartup.GameFolder, "game");
        foreach (string file in Directory.GetFiles(sources, "*.cs", SearchOption.AllDirectories))
            foreach (Match call in KeyInCode().Matches(File.ReadAllText(file)))
                Assert.True(Localization.ExistsLocalizedString(call.Groups[1].Value),
                    $"{Path.GetFileName(file)} uses the key \"{call.Groups[1].Value}\", which has no text");
    }

    /// <summary>
    /// A translation without an English text is usually unused, and one of only line breaks hides the English text. Unknown
    /// parameters are shown with their brackets. If a tag or a dialogue code is missing, so is its effect.
    /// </summary>
    [Fact]
    public void Translations_match_the_English_texts()
    {
        Dictionary<string, string> english = [];
        foreach ((string file, string key, string text) in TextsOf(LangCode.English))
            Assert.True(english.TryAdd(key, text), $"{file} has the key \"{key}\" a second time");
        foreach (LangCode language in Enum.GetValues<LangCode>().Except([LangCode.English]))
        {
            // One set for all files of a language, so a key that occurs in two different files is
            // reported as well.
            HashSet<string> known = [];
            foreach ((string file, string key, string text) in TextsOf(language))
            {
                Assert.True(known.Add(key), $"{language}/{file} has the key \"{key}\" a second time");
                Assert.True(english.TryGetValue(key, out string? original), $"{language}/{file}: there is no English text for \"{key}\"");
                Assert.False(string.IsNullOrWhiteSpace(text), $"{language}/{file}: \"{key}\" is empty");
                // Compared as sets, so a translation may change the order of parameters or repeat
                // one, but not drop, add or rename one.
                Assert.True(NamesIn(original).SetEquals(NamesIn(text)),
                    $"{language}/{file}, {key}: parameters or tags differ between \"{text}\" and \"{original}\"");
            }
        }
    }

    /// <summary>Missing texts are shown in English, among the translated ones.</summary>
    [Fact]
    public void Every_language_that_can_be_chosen_has_every_text_that_needs_a_translation()
    {
        // Gaps are collected first, so one run lists them all instead of stopping at the first.
        List<string> missing = [];
        foreach (SystemLanguage language in QelString.AvailableLanguages)
        {
            // Parsing by name requires that each available language is called the same in both
            // enums. Otherwise Parse throws.
            HashSet<string> known = [.. TextsOf(Enum.Parse<LangCode>(language.ToString())).Select(static entry => entry.Key)];
            foreach ((string file, string key, string text) in TextsOf(LangCode.English))
                if (!known.Contains(key) && !IsSharedByLanguages(key, text)) missing.Add($"{language}/{file}.txt: {key}");
        }
        Assert.True(missing.Count == 0,
            $"content/localization/README.md explains how to add a text. Still missing:\n{string.Join('\n', missing)}");
    }

    /// <summary>Whether a text is the same in all languages: signs, links, names, units and the labels of keys.</summary>
    private static bool IsSharedByLanguages(string key, string text) =>
        !NameInText().Replace(text, "").Any(char.IsLetter) || text.StartsWith("<a ", StringComparison.Ordinal)
        || sharedKeys.Any(start => key.StartsWith(start, StringComparison.Ordinal));

    /// <summary>Chinese, Japanese, Korean and the arrows of keys come from the system's fonts.</summary>
    [Fact]
    public void The_games_own_font_covers_all_languages_except_Chinese_Japanese_and_Korean()
    {
        LangCode[] fromSystem = [LangCode.ChineseSimplified, LangCode.ChineseTraditional, LangCode.Japanese, LangCode.Korean];
        using SKTypeface own = ShippedFonts.Open(Font.Regular.Family, Font.Regular.Weight, isItalic: false)!;
        using SKFont letters = new(own);
        // Except returns each different character once and leaves out line breaks and the arrows,
        // which the system's fonts provide.
        foreach (LangCode language in Enum.GetValues<LangCode>().Except(fromSystem))
            foreach ((string file, string key, string text) in TextsOf(language))
                foreach (char letter in text.Except("\n←→↑↓"))
                    Assert.True(letters.ContainsGlyph(letter), $"{language}/{file}, {key}: the game's font lacks \"{letter}\"");
    }

    /// <summary>
    /// The query is evaluated anew at each enumeration, so the files are read again each time.
    /// Names come without the extension, which is added for reading.
    /// </summary>
    private static IEnumerable<(string File, string Key, string Text)> TextsOf(LangCode language) =>
        from name in Content.NamesIn($"localization/{language}")
        from entry in TextFile.Read(name, Content.ReadText($"localization/{language}/{name}.txt")!, language)
        select (name, entry.Key, entry.Text);

    private static HashSet<string> NamesIn(string text) => [.. NameInText().Matches(text).Select(static match => match.Value)];

    /// <summary>
    /// Matches parameters, doubled brackets, tags, and dialogue codes from a backtick to the next
    /// semicolon. "[count]" is one match, but "[[count]]" gives "[[" and "]]". IsSharedByLanguages
    /// removes these matches before it looks for letters, so "[count] %" counts as needing no
    /// translation.
    /// </summary>
    [GeneratedRegex(@"(?<!\[)\[[A-Za-z]\w*\]|\[[A-Za-z]\w*\](?!\])|\[\[|\]\]|<[^>]*>|`[^;]*;")]
    private static partial Regex NameInText();

    /// <summary>
    /// Finds only complete literal keys. A key must end in a letter or digit and be followed by a
    /// comma or bracket, so a beginning such as "enum.FontName." that the code extends is skipped.
    /// </summary>
    [GeneratedRegex("""QelString\.Get(?:WithCheck)?\("([A-Za-z0-9.]+[A-Za-z0-9])"[,)]""")]
    private static partial Regex KeyInCode();
}
