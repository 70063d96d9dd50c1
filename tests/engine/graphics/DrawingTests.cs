/*
 * Draws small scenes with OpenGL into a hidden picture of 64 x 64 pixels and checks single pixels,
 * log entries and textures on the graphics card. The tests build a scene with AddCamera and
 * AddSquare or draw directly with Drawing.Blit, and AssertPixel reads the last frame back. With
 * the default camera the picture shows 10 units, so a unit is 6.4 pixels and the world's origin is
 * at (32, 32). Rows count from the bottom. Warnings and errors collect in complaints through
 * Log.Written.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using Tessaroon.Engine;
using Tessaroon.Engine.OpenGL;
using Texture = Tessaroon.Engine.Texture;

namespace Tessaroon.Tests.Engine;

/// <summary>Draws real pictures, without a display.</summary>
public sealed class DrawingTests : EngineTest
{
    /// <summary>
    /// Field initialisers run before the base constructor, so the host exists before EngineTest
    /// sets itself up. Dispose keeps the reverse order: first the base class, then the host.
    /// </summary>
    private readonly HeadlessHost host = new(64, 64, canDraw: true);
    private readonly List<LogEntry> complaints = [];

    public DrawingTests() => Log.Written += Note;

    public override void Dispose()
    {
        // The event is static: a handler left behind would keep this instance alive and go on
        // noting entries of later tests.
        Log.Written -= Note;
        base.Dispose();
        host.Dispose();
    }

    [Fact]
    public void Every_shader_of_the_game_compiles()
    {
        var source = new Texture(1, 1, [255, 255, 255, 255]);
        RenderTexture target = Drawing.Rent(4, 4);
        string root = Content.PathOf("shaders");
        // Drawing with a material makes its shader compile. Its name is the path below the folder,
        // with slashes and without the extension.
        foreach (string path in Directory.EnumerateFiles(root, "*.glsl", SearchOption.AllDirectories))
            Drawing.Blit(source, target,
                new Material(Path.ChangeExtension(Path.GetRelativePath(root, path), null).Replace('\\', '/')));
        Assert.Empty(complaints.Select(static entry => entry.Text));
    }

    [Fact]
    public void Translucent_sprites_are_blended_and_tints_are_multiplied()
    {
        AddCamera().ClearColor = Color.White;
        SpriteRenderer renderer = AddSquare(new Color(1, 0.5f, 0, 0.5f));
        // The alphas multiply to 0.5 × 0.5 = 0.25. Over white, green becomes 0.25 × 0.5 + 0.75 =
        // 0.875, which is 223, and blue 0.75, which is 191.
        renderer.Material.SetColor("_Color", new Color(1, 1, 1, 0.5f));
        Frames(1);
        AssertPixel(32, 32, 255, 223, 191);
        AssertPixel(2, 32, 255, 255, 255);
    }

    /// <summary>
    /// Half a step of an 8-bit colour is 0.5 / 255 = 0.00196, which lies between the two alphas.
    /// Another shader may show something even at alpha 0, so it is drawn regardless.
    /// </summary>
    [Theory]
    [InlineData("Sprites/Default", 0.0019f, 0)]
    [InlineData("Sprites/Default", 0.002f, 1)]
    [InlineData("Sprites/Solid", 0, 1)]
    public void Sprites_with_the_default_shader_are_not_drawn_if_they_are_too_faint_to_be_seen(string shader, float alpha, int drawCalls)
    {
        AddCamera();
        AddSquare(Color.White.WithAlpha(alpha)).SharedMaterial = new Material(shader);
        Frames(1);
        Assert.Equal(drawCalls, Drawing.LastFrameCounts.DrawCalls);
    }

    [Fact]
    public void Blend_modes_apply_to_everything_that_was_drawn_before()
    {
        AddCamera().ClearColor = new Color(1, 0.2f, 0);
        var difference = new Material("Decorations/Difference");
        // The two squares at 0 invert the background twice, which restores it. The one at 3
        // inverts it once: 255, 51, 0 becomes 0, 204, 255. This works only if each square sees the
        // result of the one before.
        foreach (float x in new[] { -3, 0, 0, 3f })
        {
            SpriteRenderer square = AddSquare(Color.White);
            square.SharedMaterial = difference;
            square.Transform.Position = new Vector3(x, 0, 0);
            // Nothing is drawn for a missing picture.
            if (x < 0) square.Sprite = null;
        }
        Frames(1);
        AssertPixel(32, 32, 255, 51, 0);
        AssertPixel(51, 32, 0, 204, 255);
    }

    [Fact]
    public void Cameras_draw_in_order_of_depth_and_clear_only_what_their_mode_says()
    {
        Camera first = AddCamera(), second = AddCamera();
        (first.Depth, second.Depth) = (1, 2);
        (first.LayerMask, second.LayerMask) = (1, 2);
        first.ClearColor = new Color(0, 0, 1);
        // Keeps the colours of the first camera, so its green square and blue background remain
        // visible around the red one.
        second.Clear = ClearMode.DepthOnly;
        AddSquare(new Color(0, 1, 0)).Transform.Position = new Vector3(-3, 0, 0);
        AddSquare(new Color(1, 0, 0)).Object.Layer = 1;
        Frames(1);
        AssertPixel(32, 32, 255, 0, 0);
        AssertPixel(13, 32, 0, 255, 0);
        AssertPixel(60, 2, 0, 0, 255);
    }

    [Fact]
    public void With_perspective_distant_objects_are_smaller_and_those_in_focus_keep_their_size()
    {
        Camera camera = AddCamera();
        camera.Transform.Position = new Vector3(0, 0, -10);
        AddSquare(new Color(1, 0, 0)).Transform.Position = new Vector3(2, 0, 10);
        Vector3[] corners = [new(-2, -2, 0), new(2, -2, 0), new(2, 2, 0), new(-2, 2, 0)];
        var mesh = new Mesh { Positions = corners, Triangles = [0, 1, 2, 0, 2, 3] };
        mesh.RecalculateBounds();
        var meshRenderer = new SceneObject("mesh").Add<MeshRenderer>();
        (meshRenderer.Mesh, meshRenderer.Transform.Position) = (mesh, new Vector3(-2, 0, 10));
        AddSquare(new Color(0, 1, 0)).Transform.Position = new Vector3(0, -4, 0);
        Frames(1);
        // Without a focus distance, depth doesn't change the size: the sprite covers the pixels
        // from 32 to 57 across and 19 to 44 up.
        AssertPixel(40, 42, 255, 0, 0);
        AssertPixel(20, 42, 255, 255, 255);
        camera.FocusDistance = 10;
        Frames(1);
        // The red sprite and the white mesh are near the centre now and half as large.
        AssertPixel(33, 37, 255, 0, 0);
        AssertPixel(30, 37, 255, 255, 255);
        AssertPixel(40, 42, 0, 0, 0);
        AssertPixel(20, 42, 0, 0, 0);
        // The green square is at the focus distance and keeps its width from 19 to 45. At half
        // size it would begin at 26 and miss this pixel.
        AssertPixel(20, 6, 0, 255, 0);
    }

    [Fact]
    public void Meshes_are_still_drawn_after_adding_one_that_needs_more_memory_than_all_before()
    {
        AddCamera();
        AddMesh([new(-2, -2, 0), new(2, -2, 0), new(0, 2, 0)], [0, 1, 2]);
        Frames(1);
        // All corners lie in one point, so this mesh shows nothing but makes the shared memory
        // grow. The first mesh has to survive that.
        AddMesh(new Vector3[100_000], new int[300_000]);
        Frames(1);
        AssertPixel(32, 32, 255, 255, 255);

        static void AddMesh(Vector3[] corners, int[] triangles) =>
            new SceneObject("mesh").Add<MeshRenderer>().Mesh = new Mesh { Positions = corners, Triangles = triangles };
    }

    /// <summary>
    /// Both masks are opaque only on the right. The sprite with the lower mask is drawn between two sprites with the upper one.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void Masks_clip_only_the_sprites_that_use_them(int samples)
    {
        // The setting is static, so it is put back at the end for the tests that follow.
        int samplesBefore = Window.SampleCount;
        Camera camera = AddCamera();
        // The player may change the setting at any time.
        Frames(1);
        Window.SampleCount = samples;
        (camera.Transform.Position, camera.FocusDistance) = (new Vector3(0, 0, -10), 10);
        // Two pixels at 0.25 pixels a unit are 8 x 4 units. The upper mask covers the heights from
        // 32 to 57 and the lower one those from 6 to 32, both opaque only to the right of x = 32.
        var half = new Sprite(new Texture(2, 1, [255, 255, 255, 0, 255, 255, 255, 255]) { IsSmooth = false }, 0.25f);
        SpriteRenderer Mask(float y)
        {
            // The masks are drawn in a clear colour, so they clip others without being seen
            // themselves.
            SpriteRenderer mask = AddSquare(Color.Clear);
            (mask.Sprite, mask.Transform.Position) = (half, new Vector3(0, y, 0));
            return mask;
        }
        SpriteRenderer upper = Mask(2), lower = Mask(-2);
        SpriteRenderer Add(Color color, int order, SpriteRenderer? mask, bool isOutside = false)
        {
            // The square is twice as far away as the focus, and large enough to fill the screen anyway.
            SpriteRenderer square = AddSquare(color);
            (square.SortingOrder, square.Mask, square.IsOutsideMask) = (order, mask, isOutside);
            (square.Transform.Position, square.Transform.LocalScale) = (new Vector3(0, 0, 10), new Vector3(8));
            return square;
        }
        Add(new Color(0, 0, 1), 0, null);
        Add(new Color(1, 0, 0), 1, upper);
        SpriteRenderer green = Add(new Color(0, 1, 0), 2, lower);
        Frames(1);
        AssertPixel(40, 44, 255, 0, 0);
        AssertPixel(24, 44, 0, 0, 255);
        AssertPixel(40, 20, 0, 255, 0);
        AssertPixel(2, 2, 0, 0, 255);
        // Green now fills everything but the lower right, where the blue background shows again
        // because red is bound to the upper mask.
        green.IsOutsideMask = true;
        Add(new Color(1, 1, 1), 3, upper);
        Frames(1);
        AssertPixel(40, 44, 255, 255, 255);
        AssertPixel(24, 44, 0, 255, 0);
        AssertPixel(40, 20, 0, 0, 255);
        (green.Mask, upper.NextMask) = (upper, lower);
        // The linked masks act as one: white appears in the opaque part of either, and green,
        // which is outside, only where neither is opaque.
        Frames(1);
        AssertPixel(40, 20, 255, 255, 255);
        AssertPixel(24, 44, 0, 255, 0);
        // A disabled mask drops out, but the one linked to it still counts.
        upper.Enabled = false;
        Frames(1);
        AssertPixel(40, 20, 255, 255, 255);
        AssertPixel(40, 44, 0, 255, 0);
        // With no mask left nothing is inside, so white vanishes, and everything is outside, so
        // green fills the picture.
        lower.Enabled = false;
        Frames(1);
        Window.SampleCount = samplesBefore;
        AssertPixel(40, 44, 0, 255, 0);
        AssertPixel(40, 20, 0, 255, 0);
    }

    [Fact]
    public void All_enabled_camera_effects_are_applied_except_those_that_fail()
    {
        Camera camera = AddCamera();
        camera.ClearColor = new Color(0.2f, 0.2f, 0.2f);
        // 0.2 × 4 × 0.5 = 0.4, which is 102. The effect that throws in between is logged and
        // skipped, and the next one still gets the picture of the last that worked.
        camera.Add<Scale>().Factor = 4;
        camera.Add<Broken>();
        camera.Add<Scale>().Factor = 0.5f;
        Frames(1);
        AssertPixel(32, 32, 102, 102, 102);
        Assert.Single(complaints);
        camera.Get<Broken>()!.Enabled = false;
        // Get returns the first of the two, so only the factor 0.5 is left: 51 × 0.5 gives 26.
        camera.Get<Scale>()!.Enabled = false;
        Frames(1);
        AssertPixel(32, 32, 26, 26, 26);
    }

    [Fact]
    public void A_camera_draws_into_a_texture_that_a_sprite_shows_in_the_same_frame()
    {
        var target = new RenderTexture(16, 16);
        Camera inner = AddCamera(), outer = AddCamera();
        (inner.Depth, inner.Target, inner.ClearColor) = (-1, target, new Color(0, 1, 1));
        outer.LayerMask = 1 << 5;
        SpriteRenderer shown = AddSquare(Color.White);
        shown.Sprite = new Sprite(target, 4);
        shown.Object.Layer = 5;
        Frames(1);
        AssertPixel(32, 32, 0, 255, 255);
        Assert.Equal([0, 255, 255, 255], Drawing.ReadPixels(target)![..4]);

        var copy = new RenderTexture(2, 2);
        Drawing.CopyScreen(copy);
        // Each pixel of the copy stands for 32 x 32 pixels of the screen, and the middle of the
        // first such block is (16, 16).
        Assert.Equal(Drawing.ReadPixels()!.AsSpan((16 * 64 + 16) * 4, 4), Drawing.ReadPixels(copy)!.AsSpan(0, 4));
    }

    [Fact]
    public void Repeated_and_flipped_sprites_do_not_show_their_neighbours_on_the_sheet()
    {
        // Four pixels in a row: red, green, blue, white; the sprite is green and blue.
        var sheet = new Texture(4, 1, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255]) { IsSmooth = false };
        AddCamera();
        SpriteRenderer renderer = AddSquare(Color.White);
        // The sprite is 4 units wide, so a width of 8 repeats it twice. Each colour is then 12.8
        // pixels wide, starting at 6.4: green, blue, green, blue. Red or white would come from the
        // neighbours on the sheet.
        renderer.Sprite = new Sprite(sheet, new Vector2(1, 0), new Vector2(2, 1), new Vector2(0.5f), 0.5f);
        renderer.Fill = SpriteFill.Repeated;
        renderer.Size = new Vector2(8, 4);
        Frames(1);
        AssertPixel(10, 32, 0, 255, 0);
        AssertPixel(22, 32, 0, 0, 255);
        AssertPixel(38, 32, 0, 255, 0);
        AssertPixel(50, 32, 0, 0, 255);
        renderer.Fill = SpriteFill.Stretched;
        // Stretched over the same 8 units and mirrored, blue fills the left half and green the
        // right.
        renderer.FlipX = true;
        Frames(1);
        AssertPixel(20, 32, 0, 0, 255);
        AssertPixel(44, 32, 0, 255, 0);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(4, 1)]
    [InlineData(-1, 2)]
    public void The_opaque_bottom_of_a_picture_does_not_bleed_into_its_transparent_top(float timesAcross, float timesUp)
    {
        const int side = 32;
        var pixels = new byte[side * side * 4];
        // Rows are stored from the bottom up, so this fills the lower half.
        pixels.AsSpan(0, pixels.Length / 2).Fill(255);
        AddCamera();
        SpriteRenderer renderer = AddSquare(Color.White);
        // 32 pixels at 8 a unit give the usual 4 units, from 19.2 to 44.8 up. The checked rows 20
        // and 44 lie at the outer edges, where filtering that wraps round would mix in the
        // opposite edge.
        renderer.Sprite = new Sprite(new Texture(side, side, pixels) { HasMipmaps = true }, side / 4);
        renderer.SharedMaterial = new Material("Decorations/None");
        renderer.Material.SetFloat("RepeatX", timesAcross);
        renderer.Material.SetFloat("RepeatY", timesUp);
        Frames(1);
        AssertPixel(32, 20, 255, 255, 255);
        AssertPixel(32, 44, 0, 0, 0);
    }

    [Fact]
    public void Broken_and_missing_shaders_are_logged_once_and_copy_the_picture_unchanged()
    {
        // The file goes into the folder that Every_shader_of_the_game_compiles searches, so it is
        // deleted even if an assertion fails.
        string path = Content.PathOf("shaders/Broken.glsl");
        File.WriteAllText(path, "#property texture _MainTex = white\n\nvec4 paint()\n{\n    float unset;\n    return unset * nonsense;\n}\n");
        try
        {
            var source = new Texture(1, 1, [10, 20, 30, 255]);
            RenderTexture target = Drawing.Rent(1, 1);
            foreach (string name in new[] { "Broken", "Missing" })
            {
                complaints.Clear();
                // A new material each time: the failure has to be remembered for the shader, not
                // for the material, to be logged only once.
                for (int i = 0; i < 2; i++) Drawing.Blit(source, target, new Material(name));
                Assert.Contains(Content.PathOf($"shaders/{name}.glsl"), Assert.Single(complaints).Text);
                Assert.Equal([10, 20, 30, 255], Drawing.ReadPixels(target)!);
                // The compiler also warns about the unset variable, but only the error explains why the shader doesn't work.
                if (name == "Broken") Assert.Contains("nonsense", complaints[0].Text);
            }
        }
        finally
        {
            File.Delete(path);
        }
    }

    [Fact]
    public void A_broken_picture_is_logged_and_replaced_by_a_checkerboard()
    {
        string path = Path.GetTempFileName();
        // Starts like a PNG file but breaks off, so the reading fails inside the decoder and not
        // for an unknown format.
        File.WriteAllBytes(path, [137, 80, 78, 71, 1, 2, 3]);
        Assert.Same(Pictures.Placeholder, Pictures.Load(path));
        Assert.Contains(path, Assert.Single(complaints).Text);

        // The same path loads properly now, so the placeholder was not kept for it. The last pixel
        // must keep its exact colour although it is half transparent; multiplying 11 by its alpha
        // and back would change it by rounding.
        Pictures.Save(path, 2, 2, [1, 2, 3, 255, 4, 5, 6, 255, 7, 8, 9, 255, 10, 11, 12, 128]);
        Assert.Equal([1, 2, 3, 255, 4, 5, 6, 255, 7, 8, 9, 255, 10, 11, 12, 128], Pictures.Load(path).Pixels!);
        File.Delete(path);
    }

    [Theory]
    [InlineData(9000, 90, 2)]
    [InlineData(20000, 1, 3)]
    [InlineData(9000, 4100, 2)]
    [InlineData(9000, 4100, 2, SKEncodedImageFormat.Webp)]
    [InlineData(9000, 90, 2, SKEncodedImageFormat.Jpeg)]
    public void Very_large_pictures_are_reduced_when_read(
        int width, int height, int reduction, SKEncodedImageFormat format = SKEncodedImageFormat.Png)
    {
        // The border between the two greys lies at a multiple of the reduction, so no reduced
        // pixel mixes them. For 90 rows and 2 it is 22 × 2 + 2 = 46; a single row is light
        // entirely.
        int upper = Math.Min(height, height / 2 / reduction * reduction + reduction);
        string path = Path.GetTempFileName();
        using (var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Gray8)))
        {
            picture.Erase(new SKColor(90, 90, 90));
            picture.Erase(new SKColor(30, 30, 30), new SKRectI(0, upper, width, height));
            using FileStream file = File.Create(path);
            picture.Encode(file, format, 100);
        }
        Texture texture = Pictures.Load(path);
        File.Delete(path);
        Assert.Equal((width / reduction, Math.Max(1, height / reduction)), (texture.Width, texture.Height));
        // Pixels start with the bottom row, so the last one is at the top, in the light part.
        Assert.Equal([90, 90, 90, 255], texture.Pixels![^4..]);
        // For 90 rows, 45 - 46 / 2 = 22 dark rows come first. The bytes around this position are
        // the last dark pixel and the first light one.
        int seam = (texture.Height - upper / reduction) * texture.Width * 4;
        if (height > 1) Assert.Equal([30, 30, 30, 255, 90, 90, 90, 255], texture.Pixels[(seam - 4)..(seam + 4)]);
        // A sprite keeps the size in units that the unreduced picture would have, except for the
        // remainder of the division: 20000 / 3 × 3 = 19998.
        Assert.Equal(width / reduction * reduction, new Sprite(texture, 1).Size.X, 1f);
    }

    [Fact]
    public void The_pointer_can_hit_pictures_whose_pixels_are_only_on_the_graphics_card()
    {
        var texture = new Texture(2, 1, [255, 0, 0, 255, 0, 0, 0, 0]) { ReleasesPixels = true, IsSmooth = false };
        AddCamera();
        AddSquare(Color.White).Sprite = new Sprite(texture.CreateSharedCopy(), 1);
        Frames(1);
        AssertPixel(30, 32, 255, 0, 0);
        Assert.Null(texture.Pixels);
        // The pixels are gone from memory after drawing, yet both the texture and its shared
        // copies still know which ones are opaque.
        Assert.Equal((true, false), (texture.IsVisibleAt(0, 0), texture.CreateSharedCopy().IsVisibleAt(1, 0)));
    }

    [Fact]
    public void Textures_are_repainted_only_for_another_device_or_to_read_their_pixels()
    {
        // Windows can't close the second device before the first one.
        if (OperatingSystem.IsWindows()) return;
        byte[] colours = [255, 0, 0, 255, 0, 90, 0, 128];
        int times = 0;
        var texture = new Texture(2, 1, Paint) { ReleasesPixels = true, IsSmooth = false, HasMipmaps = true };
        AddCamera();
        AddSquare(Color.White).Sprite = new Sprite(texture, 1);
        Frames(3);
        Assert.Equal(1, times);
        // The new host brings a device that has no copy of the texture yet, so it is painted a
        // second time, but only once for three frames.
        using var another = new HeadlessHost(64, 64, canDraw: true);
        Frames(3);
        AssertPixel(30, 32, 255, 0, 0);
        Assert.Equal(2, times);
        // The pixels were released after the upload, so reading them paints a third time. The
        // frame after it must not paint again.
        Assert.Equal(colours, texture.Pixels);
        Frames(1);
        AssertPixel(30, 32, 255, 0, 0);
        Assert.Equal(3, times);

        byte[] Paint()
        {
            times++;
            // Returns a fresh array, so nothing done to the texture's pixels can change the
            // expected colours.
            return [.. colours];
        }
    }

    [Fact]
    public void Textures_that_nothing_uses_any_more_are_freed_on_the_graphics_card()
    {
        uint[] ids = DrawAndForget();
        Frames(1);
        GC.Collect();
        // The textures are deleted in a frame after the collection, not necessarily by the
        // collection itself.
        Frames(1);
        using GL gl = GL.GetApi(static name => SDL3.SDL_GL_GetProcAddress(name));
        Assert.All(ids, id => Assert.False(gl.IsTexture(id)));

        // Inlined, the two textures could stay alive in the frame of the test and never be
        // collected. Only their numbers leave this method.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static uint[] DrawAndForget()
        {
            Texture picture = new(1, 1, [255, 255, 255, 255]), target = new RenderTexture(1, 1);
            Drawing.Blit(picture, (RenderTexture)target);
            return [((GLTexture)picture.DeviceCopy!).Id, ((GLTexture)target.DeviceCopy!).Id];
        }
    }

    [Theory]
    [InlineData("picture.png")]
    [InlineData("drawing")]
    public void Pictures_that_the_last_two_scenes_did_not_use_are_released_but_retries_do_not_count(string name)
    {
        string folder = Directory.CreateTempSubdirectory("pictures-").FullName;
        File.WriteAllText(Path.Combine(folder, "drawing.svg"),
            """<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100"><path d="M-50-50H50V50H-50Z" fill="#102030"/></svg>""");
        foreach (string file in new[] { "picture.png", "second.png", "third.png" })
            Pictures.Save(Path.Combine(folder, file), 1, 1, [0x10, 0x20, 0x30, 255]);
        using GL gl = GL.GetApi(static name => SDL3.SDL_GL_GetProcAddress(name));

        uint id = ShowInNewScene(name);
        // Loading the same pictures again counts as a retry, so the three loads of the second
        // picture count as one scene. When the third one loads, the first picture is only two
        // scenes back and stays.
        foreach (string other in new[] { "second.png", "second.png", "second.png", "third.png" }) ShowInNewScene(other);
        Assert.True(gl.IsTexture(id));
        // Now the two scenes before this one used the third and the second picture, so the first
        // is released. Showing it once more below proves that it can be loaded again.
        ShowInNewScene("second.png");
        Assert.False(gl.IsTexture(id));
        ShowInNewScene(name);
        Directory.Delete(folder, recursive: true);

        uint ShowInNewScene(string picture)
        {
            // All scenes share one name, so a retry can't be told by the name.
            Scenes.Register("scene", () =>
            {
                AddCamera();
                // At 0.1 pixels a unit even a picture of one pixel is 10 units wide and fills the
                // view. The drawing has the same colour as the PNG files, so one check fits both.
                AddSquare(Color.White).Sprite = Content.FindSprite(Path.Combine(folder, picture))! with { PixelsPerUnit = 0.1f };
            });
            Scenes.Load("scene");
            Frames(2);
            // No drawing has changed on disk, so the texture must stay, with the copy on the
            // device whose number is returned.
            Content.ReloadChangedDrawings();
            AssertPixel(32, 32, 0x10, 0x20, 0x30);
            return ((GLTexture)World.Find<SpriteRenderer>()!.Sprite!.Texture.DeviceCopy!).Id;
        }
    }

    [Fact]
    public void The_window_shows_each_frame_even_if_the_driver_refuses_to_resolve_samples_into_it()
    {
        BlitFramebuffer? blit = null;
        bool refusesNext = false;
        BlitFramebuffer blitOrRefuse = (left, bottom, right, top, toLeft, toBottom, toRight, toTop, buffers, filter) =>
        {
            // A wrong mask causes an error, and nothing is copied.
            blit!(left, bottom, right, top, toLeft, toBottom, toRight, toTop, refusesNext ? ~0u : buffers, filter);
            refusesNext = false;
        };
        using GL gl = GL.GetApi(name =>
        {
            IntPtr function = SDL3.SDL_GL_GetProcAddress(name);
            if (name != "glBlitFramebuffer") return function;
            blit = Marshal.GetDelegateForFunctionPointer<BlitFramebuffer>(function);
            return Marshal.GetFunctionPointerForDelegate(blitOrRefuse);
        });
        using var device = new OpenGLDevice(gl);
        Drawing.Device = device;
        Camera camera = AddCamera();
        foreach (byte green in new byte[] { 51, 102, 204 })
        {
            camera.ClearColor = new Color(0, green / 255f, 0);
            Frames(1);
            // Set after the frame is drawn, so that it hits the copy in Show. Only one call is
            // refused, and a second attempt gets through. The last colour checks that showing
            // still works afterwards.
            refusesNext = green == 102;
            device.Show(new Viewport(Vector2.Zero, new Vector2(64)));
            var pixel = new byte[4];
            // Framebuffer 0 is the window itself, so this reads what is shown there and not the
            // picture the frame was drawn into.
            gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
            gl.ReadPixels<byte>(5, 5, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixel);
            Assert.Equal([0, green, 0], pixel[..3]);
        }
        // The pointer held by OpenGL doesn't keep the delegate alive. If it were collected
        // earlier, the next call would crash the process.
        GC.KeepAlive(blitOrRefuse);
    }

    [Fact]
    public void An_absurdly_large_picture_is_refused_before_it_is_read()
    {
        // Header of a PNG file of 30,000 x 30,000 pixels.
        byte[] file = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAdTAAAHUwCAAAAABDTKdmAAAACUlEQVR4nGMAAAABAAFe/335");
        // Decoded, the picture would take 30,000 × 30,000 × 4 bytes = 3.6 GB, so the size in the
        // header has to be enough to refuse it. Decode returns null here, while Load puts the
        // placeholder in place of a broken file.
        Assert.Null(Pictures.Decode(file, "huge.png"));
        Assert.Contains("huge.png: this picture has 30000 x 30000 pixels", Assert.Single(complaints).Text);
    }

    private void Note(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Warning) complaints.Add(entry);
    }

    private static Camera AddCamera()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        // Black makes pixels that nothing covers read as 0, 0, 0.
        camera.ClearColor = Color.Black;
        return camera;
    }

    private static SpriteRenderer AddSquare(Color color)
    {
        var renderer = new SceneObject("square").Add<SpriteRenderer>();
        // One white pixel at 0.25 pixels a unit gives a square of 4 units, which covers the pixels
        // from 19 to 45 when placed at the origin.
        renderer.Sprite = new Sprite(new Texture(1, 1, [255, 255, 255, 255]), 0.25f);
        renderer.Color = color;
        return renderer;
    }

    private static void AssertPixel(int x, int y, int red, int green, int blue)
    {
        // Four bytes a pixel and 64 pixels a row, with row 0 at the bottom. Alpha is left out, and
        // a difference of 1 is allowed for rounding.
        ReadOnlySpan<byte> pixel = Drawing.ReadPixels()!.AsSpan((y * 64 + x) * 4, 3);
        Assert.True(Math.Abs(pixel[0] - red) <= 1 && Math.Abs(pixel[1] - green) <= 1 && Math.Abs(pixel[2] - blue) <= 1,
            $"({pixel[0]}, {pixel[1]}, {pixel[2]}) at ({x}, {y}) is not ({red}, {green}, {blue})");
    }

    /// <summary>
    /// Declared as a type of its own because Marshal can't turn generic delegates such as Action
    /// into function pointers or back.
    /// </summary>
    private delegate void BlitFramebuffer(
        int left, int bottom, int right, int top, int toLeft, int toBottom, int toRight, int toTop, uint buffers, uint filter);

    private sealed class Scale : CameraEffect
    {
        private readonly Material material = new("Sprites/Default");
        public float Factor;

        public override void Render(RenderTexture source, RenderTexture destination)
        {
            // The tint multiplies the picture. Factors above 1 have to work too, so the colour
            // must not be limited to 1 on its way to the shader.
            material.SetColor("_Color", new Color(Factor, Factor, Factor));
            Drawing.Blit(source, destination, material);
        }
    }

    private sealed class Broken : CameraEffect
    {
        /// <summary>
        /// Throws before anything is written to the destination, so the picture can only come
        /// through if the failed step is left out.
        /// </summary>
        public override void Render(RenderTexture source, RenderTexture destination) =>
            throw new InvalidOperationException("broken on purpose");
    }
}
