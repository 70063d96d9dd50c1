using System.Diagnostics;
using System.Numerics;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// Draws the frame: each camera in its order with its effects, then the interface. Everything goes into a texture of
/// the window's size, so a run without a window gives the same picture.
/// </summary>
internal sealed unsafe class OpenGLDevice : IDrawingDevice, IDisposable
{
    private const double MaxFenceWaitMs = 50;
    private const ulong FenceQueryIntervalNs = 200_000;
    private static readonly Material copyMaterial = new("Copy");

    private readonly GL gl;
    private readonly DeviceState state;
    private readonly TextureStore textures;
    private readonly ProgramStore programs;
    private readonly MeshStore meshes;
    private readonly QuadStream quads;
    private readonly TextureBuffer records, meshRecordOffsets;
    private readonly TargetPool targetPool = new();
    private readonly Stack<DrawList> freeLists = [];
    private readonly int maxSamples;
    private readonly bool hasWindowSamples;
    private uint[] indexCounts = new uint[256];
    private nint[] indexOffsets = new nint[256];
    private int[] baseVertices = new int[256];
    private RenderTexture? screen, background;
    private bool canResolveIntoWindow = true;
    /// <summary>Signalled once the frame is drawn; 0 if it wasn't shown, or without vertical sync.</summary>
    private nint currentFrameFence, previousFrameFence;
    private int drawListNumber;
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
        meshRecordOffsets = new TextureBuffer(gl, SizedInternalFormat.R32i, GLProgram.MeshRecordOffsetsUnit);
        maxSamples = gl.GetInteger(GLEnum.MaxSamples);
        hasWindowSamples = gl.GetInteger(GLEnum.SampleBuffers) > 0;
        Log.Message($"Drawing with {gl.GetStringS(StringName.Renderer)}");
    }

    private int SampleCount => Math.Min(Window.SampleCount, maxSamples);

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
        targetPool.Sweep();
        state.Invalidate();
        foreach (CameraView view in Visibility.Views) Draw(view);
        DrawInterface();
        Drawing.LastFrameCounts = new DrawingCounts(callCount, state.TakeChangeCount());
        callCount = 0;
    }

    public void Render(Camera camera) => Draw(Visibility.CollectView(camera));

    public void Upload(Texture texture) => textures.Get(texture);

    public void Blit(Texture source, RenderTexture destination, Material? material, int pass)
    {
        if (material == null && source is RenderTexture sourceTarget
            && (sourceTarget.Width, sourceTarget.Height) == (destination.Width, destination.Height))
        {
            if (source != destination) CopyPixels(sourceTarget, destination);
            return;
        }
        material ??= copyMaterial;
        DrawList list = GetEmptyList();
        list.AddBlit(source, material);
        UploadResources(list);
        BindTarget(destination);
        // With multisampling, some drivers round coordinates differently, which would change the noise of filters.
        gl.Disable(EnableCap.Multisample);
        Submit(list, destination, ScreenView.UnitSquare, pass, isBlit: true);
        gl.Enable(EnableCap.Multisample);
        freeLists.Push(list);
    }

    public void CopyScreen(RenderTexture destination) => Blit(Screen, destination, null, 0);

    public RenderTexture Rent(int width, int height, bool isHalfFloat) => targetPool.Rent(width, height, isHalfFloat);

    public void Return(RenderTexture texture) => targetPool.Return(texture);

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
        Pictures.Unpremultiply(pixels);
        return pixels;
    }

    /// <summary>Copies the finished frame to the window.</summary>
    public void Show(in Viewport viewport)
    {
        if (!TryResolveIntoWindow(viewport)) CopyResolvedToWindow(viewport);
        // A fence after the swap would wait for the screen with some drivers, which can cost frames.
        if (Window.HasVerticalSync) currentFrameFence = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
    }

    /// <summary>
    /// Call this after presenting a frame. With vertical sync, it waits until the frame before that one is drawn, because some
    /// drivers would queue several frames, and the player would see the effect of a press only after all of them.
    /// </summary>
    public void WaitForPreviousFrame()
    {
        long start = Stopwatch.GetTimestamp();
        bool mustWait = currentFrameFence != 0 && previousFrameFence != 0;
        // Sleep between queries, because some drivers use a whole core when they wait themselves.
        while (mustWait && gl.ClientWaitSync(previousFrameFence, 0u, 0) == GLEnum.TimeoutExpired
            && Stopwatch.GetElapsedTime(start).TotalMilliseconds < MaxFenceWaitMs)
            SDL_DelayNS(FenceQueryIntervalNs);
        gl.DeleteSync(previousFrameFence);
        (previousFrameFence, currentFrameFence) = (currentFrameFence, 0);
    }

    public void Dispose()
    {
        textures.Dispose();
        programs.Dispose();
        meshes.Dispose();
        quads.Dispose();
        records.Dispose();
        meshRecordOffsets.Dispose();
    }

    /// <summary>
    /// Copies the samples straight to the window, which is faster than resolving them into the texture first. Returns false if the
    /// picture must be scaled or the driver refuses, as some do if the window has another format or samples of its own.
    /// </summary>
    private bool TryResolveIntoWindow(in Viewport viewport)
    {
        if (!canResolveIntoWindow || viewport.Size != new Vector2(Screen.Width, Screen.Height)) return false;
        // Clear an earlier error, which would look like a refusal.
        gl.GetError();
        textures.TargetOf(Screen).BindNewestToRead();
        CopyToWindow(viewport, Screen);
        return canResolveIntoWindow = gl.GetError() == GLEnum.NoError;
    }

    private void CopyResolvedToWindow(in Viewport viewport)
    {
        RenderTexture picture = Screen;
        // Players can force samples for the window in their driver's settings. OpenGL can't scale a picture into such a window.
        if (hasWindowSamples && viewport.Size != new Vector2(Screen.Width, Screen.Height))
        {
            picture = Rent((int)viewport.Size.X, (int)viewport.Size.Y, isHalfFloat: false);
            Blit(Screen, picture, null, 0);
        }
        textures.TargetOf(picture).BindToRead();
        CopyToWindow(viewport, picture);
        if (picture != Screen) Return(picture);
    }

    private void CopyToWindow(in Viewport viewport, RenderTexture picture)
    {
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        if (viewport.TopLeft != Vector2.Zero) gl.ClearBuffer(GLEnum.Color, 0, [0, 0, 0, 1f]);
        // OpenGL counts y from the lower edge, not from the upper one. This hardly matters here, because the bars above and below
        // the picture differ by a pixel at most.
        (int x, int y, int width, int height) = ((int)viewport.TopLeft.X, (int)viewport.TopLeft.Y, (int)viewport.Size.X, (int)viewport.Size.Y);
        bool isSameSize = (width, height) == (picture.Width, picture.Height);
        gl.BlitFramebuffer(0, 0, picture.Width, picture.Height, x, y, x + width, y + height,
            ClearBufferMask.ColorBufferBit, isSameSize ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
    }

    private void Draw(CameraView view)
    {
        Camera camera = view.Camera;
        RenderTexture target = camera.Target ?? Screen;
        if (target.IsDestroyed) return;
        DrawList list = GetEmptyList();
        list.Add(view, 2 * camera.Size / target.Height);
        UploadAndBindTarget(list, target, willBeCleared: camera.Clear == ClearMode.Color);
        if (camera.Clear == ClearMode.Color) ClearColor(camera.ClearColor);
        Submit(list, target, ScreenView.Of(camera));
        freeLists.Push(list);
        ApplyEffects(camera, target);
    }

    private void DrawInterface()
    {
        DrawList list = GetEmptyList();
        list.AddInterface();
        bool isFirst = Visibility.Views.Count == 0;
        UploadAndBindTarget(list, Screen, willBeCleared: isFirst);
        if (isFirst) ClearColor(Color.Black);
        Submit(list, Screen, ScreenView.Of(Vector2.Zero, new Vector2(Screen.Width, Screen.Height)));
        freeLists.Push(list);
    }

    /// <summary>Runs the camera's effects, each from one texture into the next. The last result ends up in the target.</summary>
    private void ApplyEffects(Camera camera, RenderTexture target)
    {
        ReadOnlySpan<Component> components = camera.Object.Components;
        int last = components.Length - 1;
        while (last >= 0 && components[last] is not CameraEffect { IsAwake: true }) last--;
        RenderTexture source = target;
        for (int i = 0; i <= last; i++)
        {
            if (components[i] is not CameraEffect { IsAwake: true } effect) continue;
            // With multisampling, the last effect can read the target's texture, because it draws into the multisampled copy.
            bool drawsIntoTarget = i == last && SampleCount > 1;
            RenderTexture destination = drawsIntoTarget ? target : Rent(target.Width, target.Height, target.IsHalfFloat);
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
        from.Resolve();
        textures.TargetOf(destination).Bind();
        from.BindToRead();
        gl.BlitFramebuffer(0, 0, source.Width, source.Height, 0, 0, source.Width, source.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    private void UploadAndBindTarget(DrawList list, RenderTexture texture, bool willBeCleared)
    {
        GLTarget target = textures.TargetOf(texture);
        UploadResources(list);
        target.BindMultisampled(SampleCount, willBeCleared);
        gl.Viewport(0, 0, (uint)texture.Width, (uint)texture.Height);
    }

    /// <summary>Uploads what the list needs. This may bind other targets, so call it before binding the list's own.</summary>
    private void UploadResources(DrawList list)
    {
        int maxQuads = list.Quads.QuadCount;
        foreach (Batch batch in list.Batches)
        {
            if (batch.Kind == BatchKind.Sprites) maxQuads = Math.Max(maxQuads, batch.Count);
            programs.Get(batch.Shader, 0);
            for (int i = 0; i < batch.Values.Textures.Length; i++)
                if (batch.TextureAt(i) is { IsDestroyed: false } texture) textures.Get(texture).Target?.Resolve();
        }
        records.Upload(list.Records);
        meshRecordOffsets.Upload(list.MeshRecordOffsets);
        quads.Reserve(maxQuads);
        quads.Upload(list.Quads);
        state.InvalidateProgramAndVertexArray();
    }

    private void Submit(DrawList list, RenderTexture target, in ScreenView view, int pass = 0, bool isBlit = false)
    {
        drawListNumber++;
        foreach (Batch batch in list.Batches)
        {
            if (batch.CopiesBackground) CopyBackground(target);
            // Without multisampling, use the pass that gives masks hard edges.
            bool isHardMask = batch.Mask.Mode == MaskMode.Draw && SampleCount <= 1;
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
        if (background != null && background != target) Return(background);
        background = null;
    }

    /// <summary>Copies the picture drawn so far, for shaders that mix with it, and binds the target again.</summary>
    private void CopyBackground(RenderTexture target)
    {
        if (SampleCount > 1)
        {
            // The shaders can read the target's texture, because the camera draws into the multisampled copy.
            background = target;
            textures.TargetOf(target).Resolve();
        }
        else
        {
            background ??= Rent(target.Width, target.Height, target.IsHalfFloat);
            CopyPixels(target, background);
        }
        textures.TargetOf(target).BindMultisampled(SampleCount, willBeCleared: false);
        state.Invalidate();
    }

    private void SetUniforms(GLProgram program, in Batch batch, RenderTexture target, in ScreenView view)
    {
        if (program.LastDrawListNumber != drawListNumber)
        {
            program.LastDrawListNumber = drawListNumber;
            Vector4* rows = stackalloc Vector4[] { view.X, view.Y, view.W };
            gl.Uniform4(program.ViewLocation, 3, (float*)rows);
            gl.Uniform1(program.HasDepthLocation, view.HasPerspective ? 1 : 0);
            gl.Uniform2(program.ScreenSizeLocation, (float)target.Width, target.Height);
            gl.Uniform1(program.TimeLocation, (float)Time.SinceSceneLoad);
        }
        (int, int) run = batch.Kind switch
        {
            BatchKind.Sprites => (batch.RecordOffset, batch.BaseRecordLength + (view.HasPerspective ? 1 : 0)),
            BatchKind.Quads => (batch.RecordOffset, 0),
            _ => (-1, 0),
        };
        if (program.LastRecordRun == run) return;
        program.LastRecordRun = run;
        gl.Uniform2(program.RecordRunLocation, run.Item1, run.Item2);
    }

    private void BindTextures(in Batch batch)
    {
        IReadOnlyList<ShaderTexture> declared = batch.Shader.Source.Textures;
        for (int i = 0; i < declared.Count; i++)
        {
            Texture texture = (declared[i].IsBackground ? background : batch.TextureAt(i)).OrNull()
                ?? textures.PlainTexture(declared[i].Default);
            bool isRepeated = declared[i].IsRepeated || (batch.IsRepeated && i == batch.Values.MainTextureIndex);
            state.UseTexture(i, textures.Get(texture).Id, textures.SamplerFor(texture, isRepeated));
        }
    }

    private void DrawBatch(in Batch batch, DrawList list)
    {
        switch (batch.Kind)
        {
            case BatchKind.Sprites:
                state.UseVertexArray(quads.EmptyVertexArray);
                gl.DrawElements(PrimitiveType.Triangles, (uint)(6 * batch.Count), DrawElementsType.UnsignedInt, null);
                break;
            case BatchKind.Quads:
                state.UseVertexArray(quads.VertexArray);
                gl.DrawElements(PrimitiveType.Triangles, (uint)(6 * batch.Count), DrawElementsType.UnsignedInt,
                    (void*)(batch.FirstItem * 6 * sizeof(uint)));
                break;
            case BatchKind.Meshes:
                state.UseVertexArray(meshes.VertexArray);
                DrawMeshes(list.Meshes, batch.FirstItem, batch.Count);
                break;
        }
    }

    private void DrawMeshes(List<MeshCopy> meshCopies, int first, int count)
    {
        if (indexCounts.Length < count)
        {
            int size = RangeAllocator.CapacityFor(count);
            indexCounts = new uint[size];
            indexOffsets = new nint[size];
            baseVertices = new int[size];
        }
        for (int i = 0; i < count; i++)
        {
            MeshCopy meshCopy = meshCopies[first + i];
            indexCounts[i] = (uint)meshCopy.IndexCount;
            indexOffsets[i] = meshCopy.IndexStart * sizeof(int);
            baseVertices[i] = meshCopy.VertexStart;
        }
        fixed (uint* counts = indexCounts)
        fixed (nint* offsets = indexOffsets)
        fixed (int* bases = baseVertices)
            gl.MultiDrawElementsBaseVertex(PrimitiveType.Triangles, counts, DrawElementsType.UnsignedInt, (void**)offsets,
                (uint)count, bases);
    }

    private void BindTarget(RenderTexture texture)
    {
        textures.TargetOf(texture).BindToRedraw();
        gl.Viewport(0, 0, (uint)texture.Width, (uint)texture.Height);
    }

    private void ClearColor(Color color)
    {
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private DrawList GetEmptyList()
    {
        DrawList list = freeLists.Count > 0 ? freeLists.Pop() : new DrawList(meshes);
        list.Clear();
        return list;
    }
}
