/*
 * Checks text from markup to drawn quads, entering at three depths. Some tests call Markup alone,
 * others drive a TextLayout by hand (Shape, then BreakLines, then the glyphs of a line), and the
 * rest build a Text under a shared canvas with Make and read its measurements or write it into a
 * QuadList. Widths that depend on a font are compared with ranges, and tests that need fonts for
 * certain scripts or emoji are skipped where these are missing.
 */
using System.Numerics;
using SkiaSharp;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class TextTests : EngineTest
{
    /// <summary>
    /// The test framework creates a new instance for each test case, so texts of different cases
    /// never share this parent. As a field initialiser, this runs before the constructor of
    /// EngineTest, whereas the Canvas component is added after it.
    /// </summary>
    private readonly SceneObject canvas = SceneObject.MakeRect("canvas");

    public TextTests() => canvas.Add<Canvas>();

    /// <summary>
    /// The default width of 1000 keeps short contents on one line, so tests of wrapping, shrinking
    /// or cutting must pass a smaller one.
    /// </summary>
    private Text Make(string content, float width = 1000, float size = 20)
    {
        var text = SceneObject.MakeRect("text", canvas.Transform).Add<Text>();
        text.RectTransform.SizeDelta = new Vector2(width, 100);
        text.Content = content;
        text.Size = size;
        return text;
    }

    /// <summary>
    /// Cuts the lines out of Plain rather than Content, because the character positions of a line
    /// do not count removed tags. Spaces and line feeds at the end of a line are kept, so the
    /// expected strings must contain them.
    /// </summary>
    private static string[] LinesOf(Text text) =>
        Enumerable.Range(0, text.LineCount).Select(text.Line)
            .Select(line => text.Plain.Substring(line.FirstCharacter, line.CharacterCount)).ToArray();

    /// <summary>
    /// Ends the calling test as skipped, so it must run before the first assertion that needs these
    /// fonts.
    /// </summary>
    private static void SkipWithoutAsianFonts()
    {
        // The letters cover Japanese, Korean, simplified and traditional Chinese. One letter
        // without a font is enough to skip.
        bool isMissing = "完パ완简體".Any(static letter => SystemFonts.OpenFor(letter, "", SKFontStyle.Normal) == null);
        Assert.SkipWhen(isMissing, "fonts-noto-cjk is not installed");
    }

    /// <summary>
    /// A tag stays visible if it is unknown, has an unusable value such as "big" for a size, or
    /// closes something that was not open. Inside noparse even valid tags are plain text, and a tag
    /// that is never closed still takes effect and disappears.
    /// </summary>
    [Theory]
    [InlineData("<b>a<i>b</i></b>c", "abc")]
    [InlineData("<size=12.5>a</size> <color=#FF0000AA>b</color> <color=lightblue>c</color>", "a b c")]
    [InlineData("<noparse><b>a</b></noparse><b>b</b>", "<b>a</b>b")]
    [InlineData("1 < 2 <3 <unknown> <size=big> </b>", "1 < 2 <3 <unknown> <size=big> </b>")]
    [InlineData("<link=one>a</link><a href=\"two\">b</a>", "ab")]
    [InlineData("<b>open to the end", "open to the end")]
    public void Only_tags_that_take_effect_are_removed_from_a_text(string content, string plain) => Assert.Equal(plain, Markup.Strip(content));

    [Fact]
    public void The_style_of_the_outer_tag_returns_after_a_nested_tag()
    {
        var markup = new Markup();
        markup.Read("<color=red>a<b>b<color=#00ff00>c</color>d</b>e</color>f");
        // A span's style lasts until the next span starts, so the last span that starts at or
        // before the index decides. Indices count plain text: here "abcdef", where b, c and d are
        // bold and only c is green.
        TextStyle StyleAt(int index) => markup.Spans.Last(span => span.Start <= index).Style;
        Assert.Equal([false, true, true, true, false, false], Enumerable.Range(0, 6).Select(i => StyleAt(i).IsBold));
        Color red = Color.Hex("FF0000");
        Assert.Equal([red, red, Color.Hex("00FF00"), red, red, null], Enumerable.Range(0, 6).Select(i => StyleAt(i).Color));
    }

    /// <summary>
    /// A final line feed opens an empty last line, and an empty text still has one line. At size
    /// 20, three full-width characters take 60 of the 62 units. "完璧完" would therefore fit, but the
    /// closing quote after it may not start a line, so the third character moves down with it. A
    /// hyphen allows a break within "non-stop", but not within "-5" or "--&gt;".
    /// </summary>
    [Theory]
    [InlineData("one two three", 90, new[] { "one two ", "three" })]
    [InlineData("one\ntwo", 500, new[] { "one\n", "two" })]
    [InlineData("end\n", 500, new[] { "end\n", "" })]
    [InlineData("half \uD800 a character", 500, new[] { "half \uD800 a character" })]
    [InlineData("", 500, new[] { "" })]
    [InlineData("unbreakable", 60, new[] { "unbre", "akabl", "e" })]
    [InlineData("完璧、完璧。", 62, new[] { "完璧、", "完璧。" })]
    [InlineData("完璧完”璧璧“完", 62, new[] { "完璧", "完”璧", "璧“完" })]
    [InlineData("Non, « oui » !", 85, new[] { "Non, ", "« oui » !" })]
    [InlineData("non-stop -5 --> on", 60, new[] { "non-", "stop ", "-5 --> ", "on" })]
    public void Lines_break_where_the_language_allows_and_only_overlong_words_are_split(string content, float width, string[] lines)
    {
        // Only the cases with this character need East Asian fonts; the others run on every
        // system.
        if (content.Contains('完')) SkipWithoutAsianFonts();
        Assert.Equal(lines, LinesOf(Make(content, width)));
    }

    /// <summary>Thai and Hindi, for example, have signs above and below their letters.</summary>
    [Theory]
    [InlineData("aaa x\u0323\u0304aaa", 60)]
    [InlineData("ｶﾞｶﾞ", 35)]
    public void Letters_that_consist_of_several_glyphs_are_not_split_between_lines(string content, float width)
    {
        var layout = new TextLayout();
        layout.Shape(content, Font.Regular, 20);
        layout.BreakLines(20, 1, width);
        Assert.Equal(2, layout.LineCount);
        // The comparison is strict because glyphs of one letter can share a character index: a
        // letter split between the lines would give equal indices. In the second case three
        // half-width characters (30 units) would fit into 35, but the break must come after two.
        Assert.True(layout.GlyphsOf(1)[0].CharacterIndex > layout.GlyphsOf(0)[^1].CharacterIndex);
    }

    /// <summary>
    /// Both texts have the same parent and size, so they compete for the same 100 units. Hiding
    /// shows up as an empty quad list.
    /// </summary>
    [Theory]
    [InlineData("12", true)]
    [InlineData("1234567890", false)]
    public void A_unit_is_hidden_if_a_long_number_needs_its_space(string number, bool isShown)
    {
        Text unit = Make("beats", width: 100);
        unit.HidesWhenCrowdedBy = Make(number, width: 100);
        var quads = new QuadList();
        unit.Write(quads, alpha: 1);
        Assert.Equal(isShown, quads.QuadCount > 0);
    }

    [Theory]
    [InlineData("Music: <link=one>ab</link> and <link=two>cd</link>.", "7=one 9= 14=two 16=")]
    [InlineData("no links", "0= 7=")]
    public void A_link_is_found_at_its_own_words_only(string content, string links)
    {
        Text text = Make(content);
        // Each entry is a plain character index and the link expected there, with nothing after
        // the equals sign for no link. In "Music: ab and cd." the first link covers indices 7 and
        // 8, so 9 must already be outside it.
        foreach (string[] expected in links.Split(' ').Select(static link => link.Split('=')))
        {
            // A caret position lies on the edge between two letters. One unit along both axes
            // moves the point into the letter that follows.
            var place = new Vector3(text.CaretPositionAt(int.Parse(expected[0])) + Vector2.One, 0);
            Assert.Equal(expected[1], text.LinkAt(text.RectTransform.ToWorld(place)) ?? "");
        }
    }

    /// <summary>
    /// This private-use character takes two chars in the string, yet it must give one box, not two.
    /// </summary>
    [Fact]
    public void A_character_that_no_font_has_is_shown_as_a_box()
    {
        var quads = new QuadList();
        Make("\U0010FFFD").Write(quads, alpha: 1);
        Assert.Equal(1, quads.QuadCount);
    }

    /// <summary>Our test font "Waves" has one emoji, red above and blue below, and a space of the same width.</summary>
    [Fact]
    public void Emoji_keep_their_own_colours_but_take_the_opacity_of_the_text()
    {
        Text text = Make("<color=#00ff0080>🌊</color> 🌊");
        (text.Font, text.OutlineWidth, text.ShadowColor) = (new Font("Waves", 400), 2, Color.Black);
        // Each emoji takes two chars, so index 3 is the second one, after the space at 2.
        text.MoveLetter(3, new LetterMove(Vector2.Zero, AngleDeg: 90, Color.Black.WithAlpha(0.25f)));
        var quads = new QuadList();
        text.Write(quads, alpha: 0.5f);
        // The space gives no quad, and neither the outline nor the shadow adds one to an emoji.
        Assert.Equal(2, quads.QuadCount);
        // The tag's colour is dropped for white and only its opacity counts: 0x80 is 128 of 255,
        // multiplied by the 0.5 passed to Write. For the second emoji the letter's own 0.25 gives
        // 0.125.
        Assert.Equal(Color.White.WithAlpha(0.5f * 128 / 255), quads.GetQuad(0)[0].Color);
        Assert.Equal(Color.White.WithAlpha(0.125f), quads.GetQuad(1)[0].Color);
        Texture picture = quads.Runs[0].Texture!;
        // Reads the four bytes of one pixel in the middle column. Rows count from the bottom, so
        // 0.75 lies in the upper, red half.
        byte[] PixelAt(float height) => picture.Pixels![(4 * (picture.Width / 2 + picture.Width * (int)(height * picture.Height)))..][..4];
        Assert.Equal([255, 0, 0, 255], PixelAt(0.75f));
        Assert.Equal([0, 0, 255, 255], PixelAt(0.25f));
    }

    /// <summary>The digits beside the emoji keep the font of the text.</summary>
    [Theory]
    [InlineData("🌊", 1)]
    [InlineData("1️⃣", 1)]
    [InlineData("👩‍❤️‍👩", 1)]
    [InlineData("👍🏽", 1)]
    [InlineData("✌🏽", 1)]
    [InlineData("❤️ 🌊", 2)]
    public void Each_emoji_is_drawn_as_one_picture_even_if_it_consists_of_several_characters(string emoji, int pictures)
    {
        bool isThere = SystemFonts.FamiliesFor(SystemFonts.EmojiLanguage).FirstOrDefault()?.Contains("Emoji") == true;
        Assert.SkipUnless(isThere, "No font for emoji is installed");
        var layout = new TextLayout();
        layout.Shape($"2 {emoji} 3", Font.Regular, 20);
        layout.BreakLines(20, 1, 1000);
        TextGlyph[] glyphs = layout.GlyphsOf(0).ToArray();
        // The page tells the kinds of glyph apart: a GlyphPage holds letters, another page holds a
        // picture, and null means that nothing is drawn.
        Assert.Equal(pictures, glyphs.Count(static glyph => glyph.Image.Page is not (null or GlyphPage)));
        // Only the outer 2 and 3 may count here. The digit within the keycap emoji must be part of
        // its picture.
        Assert.Equal(2, glyphs.Count(static glyph => glyph.Image.Page is GlyphPage));
        // Characters that only join or modify an emoji must not leave a wide gap.
        Assert.All(glyphs.Where(static glyph => glyph.Image.Page == null), static blank => Assert.InRange(blank.Advance, 0, 0.3f));
    }

    /// <summary>
    /// The second string lists the source characters from left to right as they appear on the
    /// screen. The first letter decides the direction of the line, not a number before it: "1234"
    /// ends up on the right of the Hebrew word. Digits within a number keep their order.
    /// </summary>
    [Theory]
    [InlineData("one שלום עולם, two", "one םלוע םולש, two")]
    [InlineData("שלום 12.5 עולם 7\nabc", "7 םלוע 12.5 םולש")]
    [InlineData("שלום world (עולם) 120 bpm", "bpm 120 )םלוע( world םולש")]
    [InlineData("1234 שלום!", "!םולש 1234")]
    [InlineData("one (שלום) [עולם two] $5", "one (םולש) [םלוע two] $5")]
    [InlineData("שלום 50% (a - b) \"c, d\" ", " \"c, d\" )a - b( 50% םולש")]
    [InlineData("مرحبا 12:30, 50%", "%50 ,12:30 ابحرم")]
    public void Hebrew_and_Arabic_run_from_right_to_left(string content, string seen)
    {
        var layout = new TextLayout();
        layout.Shape(content, Font.Regular, 20);
        layout.BreakLines(20, 1, 1000);
        // Sorting by X turns the glyphs into visual order. The line feed is left out because it
        // has no visible place.
        Assert.Equal(seen, string.Concat(layout.GlyphsOf(0).ToArray().Where(glyph => content[glyph.CharacterIndex] != '\n')
            .OrderBy(static glyph => glyph.X).Select(glyph => content[glyph.CharacterIndex])));
        Text text = Make(content);
        // Finding the caret at a letter's own position must return the same index. The small step
        // goes into the letter: to the right for Latin, to the left for Hebrew and Arabic, whose
        // codes start at 'א' or later.
        foreach (int place in new[] { 1, 2, 3 }.Where(place => char.IsLetter(content[place])))
            Assert.Equal(place, text.CaretIndexAt(text.CaretPositionAt(place) + new Vector2(content[place] < 'א' ? 0.1f : -0.1f, 1)));
    }

    [Fact]
    public void Text_shrinks_only_as_far_as_necessary()
    {
        Text text = Make("A rather long title of a level", width: 200, size: 40);
        text.Wraps = false;
        text.MinFontSize = 10;
        // The preferred width ignores the shrinking, so it is the width at size 40. The shown
        // width must use nearly all of the 200 units.
        float natural = text.PreferredSize.X, shown = text.Line(0).Width;
        Assert.InRange(shown, 195, 200);
        // With enough room the text must return to its full size, so shrinking may not be
        // permanent.
        text.RectTransform.SizeDelta = new Vector2(natural + 1, 100);
        Assert.Equal(natural, text.Line(0).Width, 2);
    }

    [Theory]
    [InlineData("short", false)]
    [InlineData("far longer than its place, however small the letters are", true)]
    public void Text_that_does_not_fit_ends_with_an_ellipsis(string words, bool isCut)
    {
        Text text = Make("", width: 120, size: 20);
        (text.Wraps, text.MinFontSize) = (false, 12);
        // The function adds the tags after the words are cut, so a cut cannot fall inside a tag.
        text.ShowTruncated(words, static shown => $"<b>{shown}</b>");
        Assert.Equal(isCut, text.Plain.EndsWith('…'));
        // The arguments are in this order on purpose: what remains without the ellipsis must be
        // the beginning of the original words.
        Assert.StartsWith(text.Plain.TrimEnd('…'), words);
        Assert.InRange(text.Line(0).Width, isCut ? 100 : 0, 120);
    }

    [Fact]
    public void Long_file_names_are_shortened_in_the_middle()
    {
        Text text = Make("", width: 200, size: 20);
        text.Wraps = false;
        text.ShowTruncated("background_layer_in_the_distance_03.png", keepsEnd: true);
        // Both ends must survive, so that the number and the extension stay readable.
        Assert.Matches("^backg.*….*03.png$", text.Plain);
        Assert.InRange(text.Line(0).Width, 170, 200);
    }

    /// <summary>
    /// Texts in a level take about as much space as on its author's screen, whichever fonts the player's system has.
    /// </summary>
    [Theory]
    [InlineData("Arial", 0.440)]
    [InlineData("Comic Sans MS", 0.461)]
    [InlineData("Courier New", 0.600)]
    [InlineData("Georgia", 0.436)]
    [InlineData("Times New Roman", 0.401)]
    public void Common_fonts_or_their_substitutes_have_the_expected_width(string family, double emsPerLetter)
    {
        const string Line =
            "Every planet finds its way round the sun, and the music keeps the time. Well done! Level 12, try again?";
        Text text = Make(Line, width: 10_000, size: 100);
        text.Font = new Font(family, 400);
        // Dividing by the size gives ems, then by the length the average per letter. Arial's 0.440
        // may thus lie between about 0.427 and 0.453.
        Assert.InRange(text.PreferredSize.X / 100 / Line.Length, emsPerLetter * 0.97, emsPerLetter * 1.03);
    }

    [Fact]
    public void Fonts_are_found_for_Latin_Greek_Cyrillic_and_East_Asian_letters()
    {
        SkipWithoutAsianFonts();
        var warnings = new List<string>();
        void Listen(LogEntry entry) => warnings.Add(entry.Text);
        Log.Written += Listen;
        foreach (string language in new[] { "", "ja", "ko", "zh-Hans", "zh-Hant" })
        {
            Text text = Make("Ở ď ž Ж Ω 完璧 パ 완벽 简体 繁體");
            text.Font = Font.Bold with { Language = language };
            // Reading the size forces the layout, and with it the search for fonts that could log
            // a warning.
            _ = text.PreferredSize;
        }
        // The event is static, so the listener is removed before the assertion can end the test.
        Log.Written -= Listen;
        Assert.Empty(warnings);
    }

    /// <summary>Italic fonts support only a few scripts.</summary>
    [Fact]
    public void Letters_that_only_upright_fonts_have_are_also_shown_in_italic_text()
    {
        static ushort GlyphOf(string content)
        {
            var layout = new TextLayout();
            layout.Shape(content, Font.Regular, 20);
            layout.BreakLines(20, 1, 100);
            return layout.GlyphsOf(0)[0].Id;
        }
        // Glyph 0 is a font's sign for a missing character. If even upright text gives it, the
        // italic case can prove nothing.
        Assert.SkipWhen(GlyphOf("س") == 0, "No font for Arabic is installed");
        Assert.NotEqual(0, GlyphOf("<i>س</i>"));
    }

    /// <summary>Two letters of this word are drawn as one glyph.</summary>
    [Fact]
    public void Every_letter_of_an_Arabic_word_can_be_selected()
    {
        Text text = Make("سلام");
        for (int i = 0; i < 4; i++)
        {
            (float left, float right, int next) = text.EdgesOf(i, i + 1);
            // The second and third letters share a glyph, so its width must be divided between
            // them; neither may be empty.
            Assert.InRange(right - left, 1, 40);
            Assert.Equal(i + 1, next);
        }
    }

    /// <summary>Most Japanese lines are broken within a word, because there are no spaces.</summary>
    [Fact]
    public void The_selection_reaches_the_end_of_a_line_that_is_broken_within_a_word()
    {
        Text text = Make("unbreakable", width: 60);
        var marks = SceneObject.MakeRect("marks", canvas.Transform).Add<TextSelection>();
        (marks.Text, marks.Selected) = (text, (0, text.Plain.Length));
        var quads = new QuadList();
        marks.Write(quads, alpha: 1);
        // The first quad marks the first line, "unbre", which ends without a space.
        float[] edges = quads.Vertices[..4].ToArray().Select(static corner => corner.Position.X).ToArray();
        // The selection has a soft edge.
        Assert.Equal(text.Line(0).Width, edges.Max() - edges.Min(), 3f);
    }

    [Fact]
    public void Some_Chinese_characters_look_different_in_Japanese_texts()
    {
        SkipWithoutAsianFonts();
        ushort[] GlyphsOf(string language)
        {
            var layout = new TextLayout();
            layout.Shape("直", Font.Regular with { Language = language }, 20);
            layout.BreakLines(20, 1, 100);
            return layout.GlyphsOf(0).ToArray().Select(glyph => glyph.Id).ToArray();
        }
        // Both languages use the same character code, so only the language of the font can make
        // the glyphs differ.
        Assert.NotEqual(GlyphsOf("ja"), GlyphsOf("zh-Hans"));
    }

    [Fact]
    public void Showing_moving_and_fading_a_prepared_text_allocates_nothing()
    {
        var texts = Enumerable.Range(0, 50).Select(_ => Make("Perfect!", 200)).ToArray();
        foreach (Text text in texts)
        {
            text.OutlineWidth = 2;
            _ = text.PreferredSize;
            // Only the text being drawn is active, so each pass writes the quads of a single text.
            text.Object.SetActive(false);
        }
        var quads = new QuadList();
        void Draw(int count)
        {
            for (int i = 0; i < count; i++)
            {
                Text text = texts[i];
                text.Object.SetActive(true);
                text.Color = text.Color.WithAlpha(0.5f);
                text.Transform.LocalPosition += Vector3.UnitX;
                quads.Clear();
                Interface.WriteQuads(quads);
                text.Object.SetActive(false);
            }
        }
        // The first pass lets buffers grow and code compile. The measured pass then includes 30
        // texts that were prepared but never drawn.
        Draw(20);
        AssertAllocatesNothing(() => Draw(50));
        // The list is cleared for each text, so it holds just the last one: eight letters with two
        // quads each, because of the outline.
        Assert.Equal(2 * "Perfect!".Length, quads.QuadCount);
    }

    [Fact]
    public void Single_letters_can_move_and_rotate_around_their_own_centres()
    {
        Text text = Make("abc");
        (Vector3 Centre, Vector3 Corner) Letter(int index)
        {
            var quads = new QuadList();
            Interface.WriteQuads(quads);
            // Corners 0 and 2 are opposite each other, so their midpoint is the centre of the
            // letter.
            return ((quads.GetQuad(index)[0].Position + quads.GetQuad(index)[2].Position) / 2, quads.GetQuad(index)[0].Position);
        }
        var before = Enumerable.Range(0, 3).Select(Letter).ToArray();
        text.MoveLetter(1, new LetterMove(new Vector2(3, 5), 180));
        var after = Enumerable.Range(0, 3).Select(Letter).ToArray();
        Assert.Equal((before[0], before[2]), (after[0], after[2]));
        Assert.Equal(0, Vector3.Distance(before[1].Centre + new Vector3(3, 5, 0), after[1].Centre), 3);
        // Half a turn reverses the vector from centre to corner, hence the swapped operands on the
        // right.
        Assert.Equal(0, Vector3.Distance(before[1].Corner - before[1].Centre, after[1].Centre - after[1].Corner), 3);
        text.RestoreLetters();
        Assert.Equal(before[1], Letter(1));
    }
}
