/*
 * Builds a grid of tiles with letters and a title, and animates them in and out. `CreateNameEntry`
 * has to run first: it fills the grid and leaves the keys and title at scale zero.
 * `DisplayNameEntry` and `RemoveNameEntry` each fill a new tween group, and both shift the
 * Overseer and the shared container through `MoveOverseerAndKeys`. `SkewNameEntry` later reuses
 * the same keys as scenery, and stepping on `letterDropTile` then leads to `DropNameEntry`.
 */
namespace Tessaroon;

// The letters that appear when the Overseer asks for a name. They only look like a keyboard: nothing can be typed.
public sealed partial class Cutscene1
{
    private const int RowCount = 5, ColumnCount = 11;
    private const float ColumnSeconds = 0.05f, SlideSeconds = 1, GrowSeconds = 0.5f;
    private static readonly Vector3 keyboardPosition = new(12, 17, 0), titleStartPosition = new(22.3f, 17.8f, 0);
    private static readonly Color blankKeyColor = Color.Hex("2C2355"), letterColor = Color.Hex("43325F");
    /// <summary>
    /// Holds 26 letters and 4 extra keys, 30 in all, which exactly fill three lettered rows of ten.
    /// `MakeKey` indexes this array by position, so its length must match the grid.
    /// </summary>
    private static readonly string[] neLetters =
        [.. Enumerable.Range('A', 26).Select(static letter => ((char)letter).ToString()), "-", "!", "?", "<color=#00FF00>OK</color>"];

    /// <summary>
    /// Indexed by row, then by column; the animations take one column from every row at a time.
    /// </summary>
    private readonly List<List<scrFloor>> nameEntryStuff = [];
    /// <summary>
    /// Holds only the keys that have a letter; blank keys have no entry.
    /// </summary>
    private readonly Dictionary<scrFloor, Text> keyTexts = [];
    private Transform neContainer = null!;
    private Text nameEntryTitleText = null!;
    /// <summary>
    /// The latest show or hide animation, kept so that it can be completed before anything else
    /// moves the same objects.
    /// </summary>
    private TweenGroup? keyboardSequence;
    /// <summary>The first tile below the letters. They drop when the player steps on it.</summary>
    public scrFloor letterDropTile = null!;
    private bool droppedNameEntry;

    private void CreateNameEntry()
    {
        neContainer = new SceneObject("Name Entry Container").Transform;
        nameEntryTitleText = WorldTexts.Label(neContainer, titleStartPosition.xy(), "zephrane.nameEntry", 22, 400);
        nameEntryTitleText.Align = TextAlign.Left;
        Title.LocalScale = Vector3.Zero;
        for (int row = 0; row < RowCount; row++)
            nameEntryStuff.Add([.. Enumerable.Range(0, ColumnCount).Select(column => MakeKey(row, column))]);
    }

    /// <summary>The keys slide in column by column, each column with a higher note.</summary>
    private void DisplayNameEntry()
    {
        TweenGroup show = StartKeyboardSequence();
        // The title grows to the text scale rather than to 1, because its text is measured in text
        // units.
        show.Insert(0, Title.ScaleTo(WorldTexts.WorldUnitsPerTextUnit, GrowSeconds, Ease.OutCubic));
        show.Insert(0, Title.MoveLocalXTo(-8, SlideSeconds, Ease.OutCubic).Relative());
        for (int column = 0; column < ColumnCount; column++)
        {
            // Column 10 starts at 0.5 seconds, so the last slide ends at 1.5 seconds.
            float startSeconds = column * ColumnSeconds;
            // The call runs later, when the loop variable has already moved on, so each call needs
            // its own copy.
            int note = column;
            show.InsertCall(startSeconds, () => PlayNote(note));
            foreach (List<scrFloor> row in nameEntryStuff)
            {
                Transform key = row[column].Transform;
                show.Insert(startSeconds, key.ScaleTo(1, GrowSeconds, Ease.OutCubic));
                // Takes back the extra 12 that `MakeKey` adds: column 0 goes from x = 24 to 12.
                show.Insert(startSeconds, key.MoveLocalXTo(-12, SlideSeconds, Ease.OutCubic).Relative());
            }
        }
        MoveOverseerAndKeys(show, 0.4f, -1, 0);
    }

    /// <summary>The keys slide out, the last column first, and the notes go down again.</summary>
    private void RemoveNameEntry()
    {
        TweenGroup hide = StartKeyboardSequence();
        hide.Insert(0, Title.MoveLocalXTo(8, SlideSeconds, Ease.OutCubic).Relative());
        for (int column = 0; column < ColumnCount; column++)
        {
            // Reverses the order: column 10 starts at 0 and column 0 at 0.5 seconds.
            float startSeconds = (ColumnCount - 1 - column) * ColumnSeconds;
            int note = column;
            hide.InsertCall(startSeconds, () => PlayNote(note));
            foreach (List<scrFloor> row in nameEntryStuff)
            {
                // The keys move only 8 of the 12 back and keep their full scale; it is the fade
                // that hides them. `SkewNameEntry` therefore only needs to restore their opacity.
                hide.Insert(startSeconds, row[column].Transform.MoveLocalXTo(8, SlideSeconds, Ease.OutCubic).Relative());
                hide.Insert(startSeconds, row[column].TweenOpacity(0, SlideSeconds, Ease.InSine)!);
                if (keyTexts.TryGetValue(row[column], out Text? text)) hide.Insert(startSeconds, text.FadeTo(0, SlideSeconds, Ease.InSine));
            }
        }
        // Starts when the title's slide has ended, and leaves the title at scale zero.
        hide.Insert(SlideSeconds, Title.ScaleTo(0, GrowSeconds, Ease.OutCubic));
        // The distance of 1 cancels the -1 used when the letters appeared, and the bobbing gets
        // its height back.
        MoveOverseerAndKeys(hide, 0, 1, BobHeight);
    }

    /// <summary>After the scene, the letters float at an angle above the end of the path.</summary>
    private void SkewNameEntry()
    {
        // Jumps to the end of a running hide animation; otherwise it would go on moving the
        // container and fading the keys after they are placed here.
        keyboardSequence?.Kill(complete: true);
        neContainer.LocalPosition = new Vector3(4, 6.75f, 0);
        neContainer.LocalEulerDeg = new Vector3(0, 0, -7.5f);
        neContainer.LocalScale = new Vector3(0.75f, 0.75f, 1);
        neContainer.Object.Add(new scrGfxFloat { amplitude = 0.25f });
        foreach (scrFloor key in nameEntryStuff.SelectMany(static row => row)) key.TweenOpacity(1, SlideSeconds, Ease.OutSine);
        foreach (Text text in keyTexts.Values) text.FadeTo(1, SlideSeconds, Ease.OutSine);
        letterDropTile.Object.Add(new ffxCallFunction { ue = DropNameEntry });
    }

    /// <summary>When the player comes to read them, the letters slowly swing down, then disappear.</summary>
    private void DropNameEntry()
    {
        // The tile can be stepped on again, and a second call would start another turn.
        if (droppedNameEntry) return;
        droppedNameEntry = true;
        neContainer.TurnLocallyTo(-90, 7, Ease.InSine).OnComplete(() => neContainer.Object.SetActive(false));
    }

    private Transform Title => nameEntryTitleText.Transform;

    private TweenGroup StartKeyboardSequence()
    {
        // Completing, not just stopping, matters because the slides are relative: a group cut off
        // halfway would leave its objects short of their places, and the next slide would carry
        // that error on.
        keyboardSequence?.Kill(complete: true);
        keyboardSequence = Tweens.Group();
        keyboardSequence.WithTarget(neContainer);
        return keyboardSequence;
    }

    /// <summary>The Overseer moves aside for the letters, and stops bobbing while they are there.</summary>
    private void MoveOverseerAndKeys(TweenGroup sequence, float startSeconds, float distance, float bobHeight)
    {
        const float seconds = 0.5f;
        // The keys and the title are children of the container, so moving it shifts them along
        // with their own slides.
        foreach (Transform target in (ReadOnlySpan<Transform>)[neContainer, overseer.Transform])
            sequence.Insert(startSeconds, target.MoveLocalXTo(distance, seconds, Ease.OutCubic).Relative());
        sequence.Insert(startSeconds, Tweens.To(() => floating, value => floating = value, bobHeight, seconds).WithEase(Ease.OutCubic));
    }

    private scrFloor MakeKey(int row, int column)
    {
        int number = row * ColumnCount + column + 1;
        // Places the key 12 to the right of its final position, ready to slide in. Rows go
        // downwards, hence the minus.
        Vector3 position = keyboardPosition + new Vector3(12 + column * controller.tileSize, -row * controller.tileSize, 0);
        scrFloor key = TileTemplates.MakeMeshTile($"Name Entry-{number}/Floor freeroam x{column} y{row}", position, neContainer);
        TileTemplates.MakeSquare(key, TrackStyle.Standard);
        key.freeroam = true;
        key.freeroamGenerated = true;
        key.isLandable = false;
        // Letters take rows 0, 2 and 4 and columns 1 to 10; the other keys stay blank.
        bool hasLetter = row % 2 == 0 && column > 0;
        key.SetTileColor(hasLetter ? Palette.Cream : blankKeyColor);
        // Halving the row skips the blank rows: row 2, column 1 gives 1 * 10 + 0 = 10, the letter
        // K, and row 4, column 10 gives 29, the last entry.
        if (hasLetter) keyTexts[key] = Label(key, neLetters[row / 2 * (ColumnCount - 1) + column - 1]);
        key.Transform.LocalScale = Vector3.Zero;
        return key;
    }

    private static Text Label(scrFloor key, string letter)
    {
        RectTransform board = WorldTexts.Area("Letter", key.Transform, Vector2.Zero, new Vector2(60));
        Text text = Widgets.Label(board, 36, TextAlign.Centre, Font.SemiBold);
        (text.Color, text.Content) = (letterColor, letter);
        return text;
    }

    /// <summary>Plays a note of a major scale, counted from 0.</summary>
    private static void PlayNote(int step)
    {
        ReadOnlySpan<int> scale = [0, 2, 4, 5, 7, 9, 11];
        // Every seven steps add an octave: step 10 gives 12 + 5 = 17 semitones.
        int semitones = step / scale.Length * 12 + scale[step % scale.Length];
        scrSfx.instance.OrNull()?.PlaySfx(
            SfxSound.MobileButton, MixerGroup.SfxParent, 0.6f, QelUtils.PitchSemitonestoPercent(semitones));
    }
}
