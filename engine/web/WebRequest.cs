using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// A request to a server, created by <see cref="Web"/>. A routine yields it and then checks <see cref="Error"/> and reads the
/// answer. The request fails if the answer takes too long or is too large.
/// </summary>
public sealed class WebRequest : Wait, IDisposable
{
    private readonly CancellationTokenSource stop = new();
    private readonly Task work;
    private readonly float limitSeconds;
    private long received, expected;
    private volatile bool isCancelled;

    internal WebRequest(HttpRequestMessage question, float limitSeconds, long limitBytes, string? path)
    {
        Address = question.RequestUri!.ToString();
        this.limitSeconds = limitSeconds;
        stop.CancelAfter(TimeSpan.FromSeconds(limitSeconds));
        work = Task.Run(() => AskGuarded(question, limitBytes, path));
    }

    public string Address { get; }
    public bool IsDone => work.IsCompleted;
    /// <summary>
    /// What went wrong; null while running and after a success. If the server reports an error, <see cref="Answer"/> may hold its
    /// error page.
    /// </summary>
    public string? Error { get; private set; }
    public bool HasFailed => Error != null;
    /// <summary>HTTP status code, such as 200 or 404; 0 if the server hasn't answered.</summary>
    public int Status { get; private set; }
    /// <summary>The content of the answer; empty if it was written to a file.</summary>
    public byte[] Answer { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Answer);
    public long ReceivedBytes => Interlocked.Read(ref received);
    /// <summary>Fraction of the answer that has arrived, 0 to 1; 0 while its length is unknown.</summary>
    public float Progress => IsDone && !HasFailed ? 1 : expected > 0 ? Math.Min(1, (float)ReceivedBytes / expected) : 0;

    internal override bool IsOver
    {
        get
        {
            if (TasksTakeNoTime) work.Wait();
            return work.IsCompleted;
        }
    }

    /// <summary>Cancels the request; routines that wait for it continue.</summary>
    public void Abort()
    {
        isCancelled = true;
        stop.Cancel();
    }

    public void Dispose() => Abort();

    private async Task AskGuarded(HttpRequestMessage question, long limitBytes, string? path)
    {
        try
        {
            await Ask(question, limitBytes, path).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            string late = path == null ? "no complete answer within" : "no data received for";
            Error = isCancelled ? "cancelled" : FormattableString.Invariant($"{late} {limitSeconds:0.#} s");
        }
        catch (Exception error)
        {
            // Catch everything, because a failed request must never look like an empty answer.
            Error = error.Message;
        }
        finally
        {
            question.Dispose();
        }
    }

    private async Task Ask(HttpRequestMessage question, long limitBytes, string? path)
    {
        if (!Web.CanOpen(Address)) throw new IOException("OpenSSL (libssl) is not installed, and https needs it");
        using HttpResponseMessage response = await Web.Client
            .SendAsync(question, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
        Status = (int)response.StatusCode;
        expected = response.Content.Headers.ContentLength ?? 0;
        if (expected > limitBytes) throw new IOException($"the answer has {expected} bytes, but only {limitBytes} are allowed");
        await using Stream answer = await response.Content.ReadAsStreamAsync(stop.Token).ConfigureAwait(false);
        if (path != null && response.IsSuccessStatusCode) await Save(answer, limitBytes, path).ConfigureAwait(false);
        else
        {
            using var memory = new MemoryStream();
            await Copy(answer, memory, limitBytes).ConfigureAwait(false);
            Answer = memory.ToArray();
        }
        if (!response.IsSuccessStatusCode) Error = $"the server answered {Status} {response.ReasonPhrase}";
    }

    /// <summary>Writes the answer under another name first, so that the file only appears once it is complete.</summary>
    private async Task Save(Stream answer, long limitBytes, string path)
    {
        string begun = path + ".part";
        try
        {
            await using (FileStream file = File.Create(begun))
                await Copy(answer, file, limitBytes, isPatient: true).ConfigureAwait(false);
            File.Move(begun, path, overwrite: true);
        }
        finally
        {
            File.Delete(begun);
        }
    }

    /// <param name="isPatient">Whether the time limit starts again whenever data arrives.</param>
    private async Task Copy(Stream from, Stream to, long limitBytes, bool isPatient = false)
    {
        var buffer = new byte[65536];
        while (await from.ReadAsync(buffer, stop.Token).ConfigureAwait(false) is > 0 and var count)
        {
            if (Interlocked.Add(ref received, count) > limitBytes)
                throw new IOException($"the answer has more than the {limitBytes} bytes that are allowed");
            if (isPatient) stop.CancelAfter(TimeSpan.FromSeconds(limitSeconds));
            await to.WriteAsync(buffer.AsMemory(0, count), stop.Token).ConfigureAwait(false);
        }
    }
}
