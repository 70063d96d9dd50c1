using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// A request to a server, created by <see cref="Web"/>. A routine yields it and then checks <see cref="Error"/> and reads the
/// response. The request fails if the response takes too long or is too large.
/// </summary>
public sealed class WebRequest : Wait, IDisposable
{
    private readonly CancellationTokenSource cancellation = new();
    private readonly Task work;
    private readonly float timeoutSeconds;
    private long receivedBytes, expectedBytes;
    private volatile bool isCancelled;

    internal WebRequest(HttpRequestMessage request, float timeoutSeconds, long maxBytes, string? path)
    {
        Address = request.RequestUri!.ToString();
        this.timeoutSeconds = timeoutSeconds;
        cancellation.CancelAfter(TimeSpan.FromSeconds(timeoutSeconds));
        work = Task.Run(() => SendSafely(request, maxBytes, path));
    }

    public string Address { get; }
    public bool IsDone => work.IsCompleted;
    /// <summary>
    /// What went wrong; null while running and after a success. If the server reports an error, <see cref="ResponseData"/> may
    /// hold its error page.
    /// </summary>
    public string? Error { get; private set; }
    public bool HasFailed => Error != null;
    /// <summary>HTTP status code, such as 200 or 404; 0 if the server hasn't answered.</summary>
    public int StatusCode { get; private set; }
    /// <summary>The content of the response; empty if it was written to a file.</summary>
    public byte[] ResponseData { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(ResponseData);
    public long ReceivedBytes => Interlocked.Read(ref receivedBytes);
    /// <summary>Fraction of the response that has arrived, 0 to 1; 0 while its length is unknown.</summary>
    public float Progress => IsDone && !HasFailed ? 1 : expectedBytes > 0 ? Math.Min(1, (float)ReceivedBytes / expectedBytes) : 0;

    internal override bool IsOver
    {
        get
        {
            if (BlocksOnTasks) work.Wait();
            return work.IsCompleted;
        }
    }

    /// <summary>Cancels the request; routines that wait for it continue.</summary>
    public void Abort()
    {
        isCancelled = true;
        cancellation.Cancel();
    }

    public void Dispose() => Abort();

    private async Task SendSafely(HttpRequestMessage request, long maxBytes, string? path)
    {
        try
        {
            await Send(request, maxBytes, path).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            string timeoutMessage = path == null ? "no complete answer within" : "no data received for";
            Error = isCancelled ? "cancelled" : FormattableString.Invariant($"{timeoutMessage} {timeoutSeconds:0.#} s");
        }
        catch (Exception error)
        {
            // Catch everything, because a failed request must never look like an empty answer.
            Error = error.Message;
        }
        finally
        {
            request.Dispose();
        }
    }

    private async Task Send(HttpRequestMessage request, long maxBytes, string? path)
    {
        if (!Web.CanOpen(Address)) throw new IOException("OpenSSL (libssl) is not installed, and https needs it");
        using HttpResponseMessage response = await Web.Client
            .SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation.Token).ConfigureAwait(false);
        StatusCode = (int)response.StatusCode;
        expectedBytes = response.Content.Headers.ContentLength ?? 0;
        if (expectedBytes > maxBytes) throw new IOException($"the answer has {expectedBytes} bytes, but only {maxBytes} are allowed");
        await using Stream content = await response.Content.ReadAsStreamAsync(cancellation.Token).ConfigureAwait(false);
        if (path != null && response.IsSuccessStatusCode) await Save(content, maxBytes, path).ConfigureAwait(false);
        else
        {
            using var memory = new MemoryStream();
            await Copy(content, memory, maxBytes).ConfigureAwait(false);
            ResponseData = memory.ToArray();
        }
        if (!response.IsSuccessStatusCode) Error = $"the server answered {StatusCode} {response.ReasonPhrase}";
    }

    /// <summary>Writes the response under another name first, so that the file only appears once it is complete.</summary>
    private async Task Save(Stream content, long maxBytes, string path)
    {
        string temporaryPath = path + ".part";
        try
        {
            await using (FileStream file = File.Create(temporaryPath))
                await Copy(content, file, maxBytes, restartsTimeout: true).ConfigureAwait(false);
            File.Move(temporaryPath, path, overwrite: true);
        }
        finally
        {
            File.Delete(temporaryPath);
        }
    }

    /// <param name="restartsTimeout">Whether the time limit starts again whenever data arrives.</param>
    private async Task Copy(Stream from, Stream to, long maxBytes, bool restartsTimeout = false)
    {
        var buffer = new byte[65536];
        while (await from.ReadAsync(buffer, cancellation.Token).ConfigureAwait(false) is > 0 and var count)
        {
            if (Interlocked.Add(ref receivedBytes, count) > maxBytes)
                throw new IOException($"the answer has more than the {maxBytes} bytes that are allowed");
            if (restartsTimeout) cancellation.CancelAfter(TimeSpan.FromSeconds(timeoutSeconds));
            await to.WriteAsync(buffer.AsMemory(0, count), cancellation.Token).ConfigureAwait(false);
        }
    }
}
