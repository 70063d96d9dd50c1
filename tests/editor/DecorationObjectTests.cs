using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>What the editor shows of decorations follows each edit at once.</summary>
public class DecorationObjectTests : EditorTest
{
    [Fact]
    public void An_edit_moves_click_area_outline_name_and_pivot_along()
    {
        OpenEditor();
        LevelEvent source = Editor.AddDecoration(LevelEventType.AddText);
        Editor.SelectDecoration(source);
        scrDecoration text = scrDecorationManager.GetDecoration(source)!;
        void Edit(string key, object value)
        {
            source[key] = value;
            Editor.UpdateDecorationObject(source);
            Host.RunFrame();
        }
        Vector2 beside = text.Transform.Position.xy() + new Vector2(2, 0);
        Edit("decText", "o");
        Assert.False(text.IsClickedAt(beside));
        Edit("decText", "A much longer text that reaches far to both sides");
        Assert.True(text.IsClickedAt(beside));

        Assert.Equal("<i>(no tag)</i>", text.decorationTag);
        Edit("tag", " a  b");
        Edit("decText", "");
        Assert.Equal(("<noparse> a  b</noparse>", "<i>(no text)</i>"), (text.decorationTag, text.decorationName));

        Editor.AddDecoration(LevelEventType.AddObject);
        Assert.Equal("Tile", scrDecorationManager.GetDecoration(Editor.decorations[^1])!.decorationName);

        Edit("position", new Vector2(3, 1));
        Assert.Equal(text.Transform.Position.xy(), Editor.decPivot.Transform.Position.xy());
        Assert.True(Editor.decPivot.IsAwake);
        Editor.AddDecoration(LevelEventType.AddText);
        Editor.SelectDecoration(Editor.decorations[^1], ignoreDeselection: true);
        Assert.False(Editor.decPivot.IsAwake);
    }

    /// <summary>Of those at the same depth the youngest lies in front.</summary>
    [Fact]
    public void A_tile_that_becomes_a_planet_stays_behind_those_added_after_it()
    {
        OpenEditor();
        LevelEvent[] both = [Editor.AddDecoration(LevelEventType.AddObject), Editor.AddDecoration(LevelEventType.AddObject)];
        Host.RunFrame();
        both[0]["objectType"] = ObjectDecorationType.Planet;
        Editor.UpdateDecorationObject(both[0]);
        Host.RunFrame();
        scrObjectDecoration[] drawn = [.. both.Select(static each => (scrObjectDecoration)scrDecorationManager.GetDecoration(each)!)];
        Assert.True(drawn[0].planet!.appearanceRenderers.Max(static part => part.Id) < drawn[1].floor!.floorRenderer.Id);
    }

    [Fact]
    public void The_frame_of_a_selected_decoration_stays_with_it_also_while_nothing_else_of_it_is_seen()
    {
        OpenEditor();
        LevelEvent source = Editor.AddDecoration(LevelEventType.AddText);
        (source["opacity"], source["parallax"]) = (0f, new Vector2(50));
        Editor.UpdateDecorationObject(source);
        Editor.SelectDecoration(source, jumpToDecoration: false);
        Transform text = scrDecorationManager.GetDecoration(source)!.Transform;
        Host.RunFrame();
        float before = text.Position.X;
        Editor.camera.Transform.Position += new Vector3(10, 0, 0);
        Host.RunFrame();
        Assert.Equal(before + 5, text.Position.X, 0.01f);
    }

    [Fact]
    public void A_broken_picture_stays_broken_when_it_is_asked_for_again()
    {
        string path = Path.Combine(Folder, "broken.png");
        System.IO.File.WriteAllText(path, "no picture");
        var pictures = new TextureManager();
        for (int i = 0; i < 2; i++)
        {
            pictures.AddSprite("broken.png", path, out LoadResult status);
            Assert.Equal(LoadResult.Error, status);
        }
    }

    [Fact]
    public void Pictures_of_one_name_and_time_in_two_folders_are_told_apart()
    {
        var pictures = new TextureManager();
        Texture[] shown = [.. new[] { "one", "other" }.Select(folder =>
        {
            string path = Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, folder)).FullName, "a.png");
            System.IO.File.Copy(Content.PathOf("levels/1/planet.png"), path);
            System.IO.File.SetLastWriteTimeUtc(path, DateTime.UnixEpoch);
            return pictures.AddTexture("a.png", out _, path)!.baseTexture!;
        })];
        Assert.NotSame(shown[0], shown[1]);
    }
}
