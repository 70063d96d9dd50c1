/*
 * Checks the panels that find events: the searchable list, and the steps from one comment to the
 * next. Each test opens the editor, puts events on tiles and compares what a panel shows or
 * selects with the level's events.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

public class EventsListTests : EditorTest
{
    /// <summary>
    /// Four events are added, two of them twirls. Prefixes and words ignore case, part of a word is
    /// enough, and a floor that isn't a number finds nothing.
    /// </summary>
    [Theory]
    [InlineData("", 4)]
    [InlineData("type:twirl", 2)]
    [InlineData("Floor:5", 1)]
    [InlineData("tag:moon", 1)]
    [InlineData("twi", 2)]
    [InlineData("floor:x", 0)]
    [InlineData("MY LAMP", 1)]
    public void Search_finds_events_and_a_click_selects_the_event_with_its_tile(string search, int count)
    {
        OpenEditor();
        Editor.AddEvent(3, LevelEventType.Twirl);
        Editor.AddEvent(5, LevelEventType.Twirl);
        Editor.AddEvent(4, LevelEventType.MoveDecorations);
        Editor.events[^1]["tag"] = "moon";
        Editor.AddEvent(6, LevelEventType.SetText);
        Editor.events[^1]["decText"] = "Oh my lamp";
        Select(1);
        Editor.ToggleFindEventPanel();
        Frames(3);
        PropertyControl_EventsList list = World.FindAll<PropertyControl_EventsList>().Single();
        list.FilterSearchResults(search, adjustRect: false);
        Frames(3);
        Assert.Equal(count, list.ShownItems.Count);
        if (count == 0) return;
        LevelEvent first = list.filteredEvents[0];
        list.SearchForVisibleItem(first)!.SelectItemButton();
        Assert.Equal(first.floor, Selected);
        Assert.Same(first, Editor.levelEventsPanel.selectedEvent);
        Frames(2);
        // All rows on the selected tile are highlighted, not just the one that was clicked.
        Assert.All(list.ShownItems, row =>
            Assert.Equal(row.sourceLevelEvent.floor == Selected, row.selectionBackground.ActiveSelf));
    }

    [Fact]
    public void Next_and_previous_still_find_the_right_comment_after_edits()
    {
        OpenEditor();
        foreach (int tile in new[] { 2, 4, 6, 8 }) Editor.AddEvent(tile, LevelEventType.EditorComment);
        FindCommentPanel comments = Editor.findPanels.Comments;
        comments.Search();
        comments.Next();
        Assert.Equal(4, Selected);
        Select(1);
        // The new tile after tile 1 moves the comments from 2, 4, 6, 8 to 3, 5, 7, 9. Next then
        // goes on from the selected tile, to 3 and 5, and not from the comment found before the
        // edit.
        Editor.CreateFloor(0f);
        comments.Next();
        comments.Next();
        Assert.Equal(5, Selected);
        // Removed behind the panel's back, so a remembered list of comments would be out of date.
        // Next must reach 7, and Prev must pass over 5 to 3.
        Editor.events.RemoveAll(static comment => comment.floor == 5);
        comments.Next();
        Assert.Equal(7, Selected);
        comments.Prev();
        Assert.Equal(3, Selected);
    }

    [Fact]
    public void Events_of_every_type_are_listed_even_after_undo()
    {
        OpenEditor();
        LevelEventType[] types = [.. GCS.levelEventsInfo.Values.Where(static kind => !kind.isDecoration).Select(static kind => kind.type)];
        Editor.ToggleFindEventPanel();
        PropertyControl_EventsList list = World.FindAll<PropertyControl_EventsList>().Single();
        foreach (LevelEventType type in types)
        {
            // The scope makes clearing and adding one undo step, so the undo after the loop brings
            // back the event of the type before the last.
            using (new SaveStateScope(Editor))
            {
                Editor.events.Clear();
                Editor.AddEvent(3, type);
            }
            AssertAllAreShown();
        }
        Editor.Undo();
        AssertAllAreShown();

        void AssertAllAreShown()
        {
            Frames(2);
            Assert.Equal(Editor.events, list.ShownItems.Select(static row => row.sourceLevelEvent));
        }
    }
}
