using System.Numerics;
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// Draws the frame: each camera in its order with its effects, then the interface. Everything goes into a texture of
/// the window's size, so a run without a window gives the same picture.
/// </summary>
internal sealed unsafe class OpenGLDevice : IDrawingDevice, IDisposable
{
    private static readonly Material copy = new("Copy");

    private readonly GL gl;
    private readonly DeviceState state;
    private readonly TextureStore textures;
    private readonly ProgramStore programs;
    private readonly MeshStore meshes;
    private readonly QuadStream quads;
    private readonly TextureBuffer records, uses;
    private readonly TargetPool pool = new();
    private readonly Stack<DrawList> lists = [];
    private readonly int mostSamples;
    private uint[] meshCounts = new uint[256];
    private nint[] meshOffsets = new nint[256];
    private int[] meshBases = new int[256];
    private RenderTexture? screen, behind;
    private int look;
    private int callCount;

    public OpenGLDevice(GL gl)
    {
        this.gl = gl;
        state = new DeviceState(gl);
        textures = new TextureStore(gl);
        programs = new ProgramStore(gl);
        meshes = new MeshStore(gl);
        quads = new QuadStream(gl);
        records = new TextureBuffer(gl, SizedInternalFormat.Rgba32f, GLProgram.RecordsUnit);
        uses = new TextureBuffer(gl, SizedInternalFormat.R32i, GLProgram.UsesUnit);
        mostSamples = gl.GetInteger(GLEnum.MaxSamples);
        Log.Message($"Drawing with {gl.GetStringS(StringName.Renderer)}");
    }

    private int SampleCount => Math.Min(Window.SampleCount, mostSamples);

    /// <summary>The texture that cameras without a target draw into.</summary>
    private RenderTexture Screen
    {
        get
        {
            if (screen != null && screen.Width == Window.Width && screen.Height == Window.Height) return screen;
            screen?.Destroy();
            return screen = new RenderTexture(Window.Width, Window.Height, "screen");
        }
    }

    public void DrawFrame()
    {
        textures.Sweep();
        meshes.Sweep();
        pool.Sweep();
        state.Forget();
        foreach (CameraView view in Sight.Views) Draw(view);
        DrawInterface();
        Drawing.LastFrame = new DrawingCounts(callCount, state.TakeChangeCount());
        callCount = 0;
    }

    public void Render(Camera camera) => Draw(Sight.LookThrough(camera));

    public void Take(Texture texture) => textures.Get(texture);

    public void Blit(Texture source, RenderTexture destination, Material? material, int pass)
    {
        if (material == null && source is RenderTexture drawn
            && (drawn.Width, drawn.Height) == (destination.Width, destination.Height))
        {
            CopyPixels(drawn, destination);
            return;
        }
        material ??= copy;
        DrawList list = TakeList();
        list.AddPicture(source, material);
        Prepare(list);
        BindTarget(destination);
        Submit(list, destination, ScreenView.Whole, pass, isBlit: true);
        lists.Push(list);
    }

    public void CopyScreen(RenderTexture destination) => Blit(Screen, destination, null, 0);

    public RenderTexture Rent(int width, int height, bool isHalfFloat) => pool.Rent(width, height, isHalfFloat);

    public void Return(RenderTexture texture) => pool.Return(texture);

    public void Clear(RenderTexture texture, Color color)
    {
        BindTarget(texture);
        ClearColor(color);
    }

    public byte[]? ReadPixels(RenderTexture? texture)
    {
        texture ??= Screen;
        textures.TargetOf(texture).BindToRead();
        var pixels = new byte[texture.Width * texture.Height * 4];
        fixed (byte* first = pixels)
            gl.ReadPixels(0, 0, (uint)texture.Width, (uint)texture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        Pictures.Straighten(pixels);
        return pixels;
    }

    /// <summary>Copies the finished frame to the window.</summary>
    public void Show(in PicturePlace place)
    {
        textures.TargetOf(Screen).BindToRead();
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        if (place.Corner != Vector2.Zero) gl.ClearBuffer(GLEnum.Color, 0, [0, 0, 0, 1f]);
        // OpenGL counts y from the lower edge, not from the upper one. This hardly matters here, because the bars above and below
        // the picture differ by a pixel at most.
        (int x, int y, int width, int height) = ((int)place.Corner.X, (int)place.Corner.Y, (int)place.Size.X, (int)place.Size.Y);
        bool isAsDrawn = (width, height) == (Screen.Width, Screen.Height);
        gl.BlitFramebuffer(0, 0, Screen.Width, Screen.Height, x, y, x + width, y + height,
            ClearBufferMask.ColorBufferBit, isAsDrawn ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
    }

    public void Dispose()
    {
        textures.Dispose();
        programs.Dispose();
        meshes.Dispose();
        quads.Dispose();
        records.Dispose();
        uses.Dispose();
    }

    private void Draw(CameraView view)
    {
        Camera camera = view.Camera;
        RenderTexture target = camera.Target ?? Screen;
        if (target.IsDestroyed) return;
        DrawList list = TakeList();
        list.Add(view, 2 * camera.Size / target.Height);
        BindForCamera(list, target, wipesAll: camera.Clear == ClearMode.Color);
        if (camera.Clear == ClearMode.Color) ClearColor(camera.ClearColor);
        Submit(list, target, ScreenView.Of(camera));
        lists.Push(list);
        ApplyEffects(camera, target);
    }

    private void DrawInterface()
    {
        DrawList list = TakeList();
        list.AddInterface();
        bool isFirst = Sight.Views.Count == 0;
        BindForCamera(list, Screen, wipesAll: isFirst);
        if (isFirst) ClearColor(Color.Black);
        Submit(list, Screen, ScreenView.Of(Vector2.Zero, new Vector2(Screen.Width, Screen.Height)));
        lists.Push(list);
    }

    /// <summary>Runs the camera's effects, each from one texture into the next, and copies the last result back.</summary>
    private void ApplyEffects(Camera camera, RenderTexture target)
    {
        ReadOnlySpan<Component> components = camera.Object.Components;
        RenderTexture source = target;
        for (int i = 0; i < components.Length; i++)
        {
            if (components[i] is not CameraEffect { IsAwake: true } effect) continue;
            RenderTexture destination = Rent(target.Width, target.Height, target.IsHalfFloat);
            try
            {
                effect.Render(source, destination);
            }
            catch (Exception error)
            {
                Log.Exception(error, effect);
                Blit(source, destination, null, 0);
            }
            if (source != target) Return(source);
            source = destination;
        }
        if (source == target) return;
        Blit(source, target, null, 0);
        Return(source);
    }

    /// <summary>Copies a texture to one of the same size, which the device can do without drawing.</summary>
    private void CopyPixels(RenderTexture source, RenderTexture destination)
    {
        GLTarget from = textures.TargetOf(source);
        from.Merge();
        textures.TargetOf(destination).Bind();
        from.BindToRead();
        gl.BlitFramebuffer(0, 0, source.Width, source.Height, 0, 0, source.Width, source.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    private void BindForCamera(DrawList list, RenderTexture texture, bool wipesAll)
    {
        GLTarget target = textures.TargetOf(texture);
        Prepare(list);
        target.BindSampled(SampleCount, wipesAll);
        gl.Viewport(0, 0, (uint)texture.Width, (uint)texture.Height);
    }

    /// <summary>Uploads what the list needs. This may bind other targets, so call it before binding the list's own.</summary>
    private void Prepare(DrawList list)
    {
        int mostQuads = list.Quads.QuadCount;
        foreach (Batch batch in list.Batches)
        {
            if (batch.Kind == BatchKind.Sprites) mostQuads = Math.Max(mostQuads, batch.Count);
            programs.Get(batch.Shader, 0);
            for (int i = 0; i < batch.Values.Textures.Length; i++)
                if (batch.TextureAt(i) is { IsDestroyed: false } texture) textures.Get(texture).Target?.Merge();
        }
        records.Send(list.Records);
        uses.Send(list.Uses);
        quads.Reserve(mostQuads);
        quads.Send(list.Quads);
        state.ForgetObjects();
    }

    private void Submit(DrawList list, RenderTexture target, in ScreenView view, int pass = 0, bool isBlit = false)
    {
        look++;
        foreach (Batch batch in list.Batches)
        {
            if (batch.LooksBehind) LookBehind(target);
            // Without multisampling, use the pass that gives masks hard edges.
            bool isHardMask = batch.Mask.Step == MaskStep.Draw && SampleCount <= 1;
            GLProgram program = programs.Get(batch.Shader, isHardMask ? 1 : pass);
            state.UseProgram(program.Id);
            SetUniforms(program, batch, target, view);
            // A blit replaces what was there, unless its shader adds, multiplies or screens.
            state.UseBlend(isBlit && program.Blend == BlendMode.Normal ? BlendMode.Replace : program.Blend);
            state.UseMask(batch.Mask);
            BindTextures(batch);
            DrawBatch(batch, list);
            callCount++;
        }
        state.UseMask(default);
        if (behind != null) Return(behind);
        behind = null;
    }

    /// <summary>Copies the picture drawn so far, for shaders that mix with it, and binds the target again.</summary>
    private void LookBehind(RenderTexture target)
    {
        behind ??= Rent(target.Width, target.Height, target.IsHalfFloat);
        CopyPixels(target, behind);
        textures.TargetOf(target).BindSampled(SampleCount, wipesAll: false);
        state.Forget();
    }

    private void SetUniforms(GLProgram program, in Batch batch, RenderTexture target, in ScreenView view)
    {
        if (program.LastLook != look)
        {
            program.LastLook = look;
            Vector4* rows = stackalloc Vector4[] { view.X, view.Y, view.Width };
            gl.Uniform4(program.View, 3, (float*)rows);
            gl.Uniform1(program.HasDepth, view.HasDepth ? 1 : 0);
            gl.Uniform2(program.ScreenSize, (float)target.Width, target.Height);
            gl.Uniform1(program.Time, (float)Time.Now);
        }
        (int, int) run = batch.Kind switch
        {
            BatchKind.Sprites => (batch.Record, batch.Stride + (view.HasDepth ? 1 : 0)),
            BatchKind.Quads => (batch.Record, 0),
            _ => (-1, 0),
        };
        if (program.LastRun == run) return;
        program.LastRun = run;
        gl.Uniform2(program.Run, run.Item1, run.Item2);
    }

    private void BindTextures(in Batch batch)
    {
        IReadOnlyList<ShaderTexture> declared = batch.Shader.Text.Textures;
        for (int i = 0; i < declared.Count; i++)
        {
            Texture texture = (declared[i].IsBehind ? behind : batch.TextureAt(i)).OrNull()
                ?? textures.Plain(declared[i].Default);
            bool isRepeated = declared[i].IsRepeated || (batch.IsRepeated && i == batch.Values.MainTexture);
            state.UseTexture(i, textures.Get(texture).Id, textures.SamplerFor(texture, isRepeated));
        }
    }

    private void DrawBatch(in Batch batch, DrawList list)
    {
        switch (batch.Kind)
        {
            case BatchKind.Sprites:
                state.UseVertices(quads.CornerArray);
                gl.DrawElements(PrimitiveType.Triangles, (uint)(6 * batch.Count), DrawElementsType.UnsignedInt, null);
                break;
            case BatchKind.Quads:
                state.UseVertices(quads.VertexArray);
                gl.DrawElements(PrimitiveType.Triangles, (uint)(6 * batch.Count), DrawElementsType.UnsignedInt,
                    (void*)(batch.First * 6 * sizeof(uint)));
                break;
            case BatchKind.Meshes:
                state.UseVertices(meshes.VertexArray);
                DrawMeshes(list.Meshes, batch.First, batch.Count);
                break;
        }
    }

    private void DrawMeshes(List<MeshUse> drawn, int first, int count)
    {
        if (meshCounts.Length < count)
        {
            int size = RoomList.SizeFor(count);
            (meshCounts, meshOffsets, meshBases) = (new uint[size], new nint[size], new int[size]);
        }
        for (int i = 0; i < count; i++)
        {
            MeshUse use = drawn[first + i];
            meshCounts[i] = (uint)use.IndexCount;
            meshOffsets[i] = use.IndexStart * sizeof(int);
            meshBases[i] = use.VertexStart;
        }
        fixed (uint* counts = meshCounts)
        fixed (nint* offsets = meshOffsets)
        fixed (int* bases = meshBases)
            gl.MultiDrawElementsBaseVertex(PrimitiveType.Triangles, counts, DrawElementsType.UnsignedInt, (void**)offsets,
                (uint)count, bases);
    }

    private void BindTarget(RenderTexture texture)
    {
        textures.TargetOf(texture).Bind();
        gl.Viewport(0, 0, (uint)texture.Width, (uint)texture.Height);
    }

    private void ClearColor(Color color)
    {
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private DrawList TakeList()
    {
        DrawList list = lists.Count > 0 ? lists.Pop() : new DrawList(meshes);
        list.Clear();
        return list;
    }
}
