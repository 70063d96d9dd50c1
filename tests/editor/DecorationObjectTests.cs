/*
 * Checks how a decoration's object follows its level event, and how TextureManager loads picture
 * files. The tests of decorations open the editor, change values of a LevelEvent, pass it to
 * UpdateDecorationObject and run a frame before they look at the object. The picture tests need no
 * scene, only files in the test's folder and a new TextureManager.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>How the editor displays decorations and loads their pictures.</summary>
public class DecorationObjectTests : EditorTest
{
    [Fact]
    public void Editing_a_decoration_updates_its_click_area_pivot_tag_and_name()
    {
        OpenEditor();
        LevelEvent source = Editor.AddDecoration(LevelEventType.AddText);
        Editor.SelectDecoration(source);
        scrDecoration text = scrDecorationManager.GetDecoration(source)!;
        // Setting a value changes only the level's data. UpdateDecorationObject carries it over to
        // the object, and the frame lets that take effect.
        void Edit(string key, object value)
        {
            source[key] = value;
            Editor.UpdateDecorationObject(source);
            Host.RunFrame();
        }
        // Two units to the right of the text: outside a single letter, but inside the long line
        // that follows.
        Vector2 beside = text.Transform.Position.xy() + new Vector2(2, 0);
        Edit("decText", "o");
        Assert.False(text.ContainsPoint(beside));
        Edit("decText", "A much longer text that reaches far to both sides");
        Assert.True(text.ContainsPoint(beside));

        Assert.Equal("<i>(no tag)</i>", text.decorationTag);
        Edit("tag", " a  b");
        Edit("decText", "");
        // Spaces in a tag are kept, and noparse stops the label from reading a tag as markup. An
        // empty text gets a placeholder instead.
        Assert.Equal(("<noparse> a  b</noparse>", "<i>(no text)</i>"), (text.decorationTag, text.decorationName));

        Editor.AddDecoration(LevelEventType.AddObject);
        Assert.Equal("Tile", scrDecorationManager.GetDecoration(Editor.decorations[^1])!.decorationName);

        Edit("position", new Vector2(3, 1));
        Assert.Equal(text.Transform.Position.xy(), Editor.decPivot.Transform.Position.xy());
        Assert.True(Editor.decPivot.IsAwake);
        Editor.AddDecoration(LevelEventType.AddText);
        // With ignoreDeselection, the new decoration is meant to join the selected one, and the
        // pivot must not be shown for the two.
        Editor.SelectDecoration(Editor.decorations[^1], ignoreDeselection: true);
        Assert.False(Editor.decPivot.IsAwake);
    }

    /// <summary>At the same depth, decorations that come later in the level are drawn in front.</summary>
    [Fact]
    public void Changing_a_tile_decoration_to_a_planet_keeps_it_behind_newer_ones()
    {
        OpenEditor();
        LevelEvent[] both = [Editor.AddDecoration(LevelEventType.AddObject), Editor.AddDecoration(LevelEventType.AddObject)];
        Host.RunFrame();
        both[0]["objectType"] = ObjectDecorationType.Planet;
        Editor.UpdateDecorationObject(both[0]);
        Host.RunFrame();
        scrObjectDecoration[] drawn = [.. both.Select(static each => (scrObjectDecoration)scrDecorationManager.GetDecoration(each)!)];
        // Renderers with higher ids are drawn later. The planet's parts appear only after the
        // second tile exists, so even the highest of their ids must stay below that tile's.
        Assert.True(drawn[0].planet!.appearanceRenderers.Max(static part => part.Id) < drawn[1].floor!.floorRenderer.Id);
    }

    [Fact]
    public void A_selected_decoration_moves_with_its_parallax_even_if_it_is_transparent()
    {
        OpenEditor();
        LevelEvent source = Editor.AddDecoration(LevelEventType.AddText);
        (source["opacity"], source["parallax"]) = (0f, new Vector2(50));
        Editor.UpdateDecorationObject(source);
        // A jump would move the camera and spoil the measurement.
        Editor.SelectDecoration(source, jumpToDecoration: false);
        Transform text = scrDecorationManager.GetDecoration(source)!.Transform;
        Host.RunFrame();
        float before = text.Position.X;
        Editor.camera.Transform.Position += new Vector3(10, 0, 0);
        Host.RunFrame();
        // At a parallax of 50, the text follows half of the camera's way: 10 * 50 / 100 = 5.
        Assert.Equal(before + 5, text.Position.X, 0.01f);
    }

    [Fact]
    public void Loading_a_broken_picture_fails_every_time()
    {
        string path = Path.Combine(Folder, "broken.png");
        System.IO.File.WriteAllText(path, "no picture");
        var pictures = new TextureManager();
        // The second attempt shows that a failed load isn't remembered as a usable picture.
        for (int i = 0; i < 2; i++)
        {
            pictures.AddSprite("broken.png", path, out LoadResult status);
            Assert.Equal(LoadResult.Error, status);
        }
    }

    [Fact]
    public void Pictures_with_equal_names_and_timestamps_in_two_folders_are_distinct()
    {
        var pictures = new TextureManager();
        Texture[] shown = [.. new[] { "one", "other" }.Select(folder =>
        {
            string path = Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, folder)).FullName, "a.png");
            System.IO.File.Copy(Content.PathOf("levels/1/planet.png"), path);
            // With the same name, content and time, only the folder is left to tell the two files
            // apart.
            System.IO.File.SetLastWriteTimeUtc(path, DateTime.UnixEpoch);
            return pictures.AddTexture("a.png", out _, path)!.baseTexture!;
        })];
        Assert.NotSame(shown[0], shown[1]);
    }
}
