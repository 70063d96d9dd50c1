/*
 * Checks downloads and other requests against a tiny HTTP server in the same process. A test
 * starts Answer, which serves one connection with a made-up response, then polls the request until
 * it is over and looks at its error and the file. Requests run in the background, so results are
 * read only after IsOver.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Tessaroon.Engine;
using WebRequest = Tessaroon.Engine.WebRequest;

namespace Tessaroon.Tests.Engine;

/// <summary>Sends requests to a minimal server on this machine.</summary>
public sealed class WebTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port; LocalEndpoint tells which one once the server has
    /// started.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public WebTests() => server.Start();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("200 OK", 5, null)]
    [InlineData("404 Not Found", 5, "the server answered 404")]
    [InlineData("200 OK", 2000, "the answer has 2000 bytes, but only 1000 are allowed")]
    [InlineData("200 OK", 2000, "the answer has more than the 1000 bytes", false)]
    [InlineData("200 OK", -1, "no data received for 0.5 s")]
    public void A_download_is_complete_or_fails_with_the_reason(string status, int length, string? error, bool tellsLength = true)
    {
        Answer(status, length, tellsLength);
        string path = Path.Combine(Path.GetTempPath(), $"answer {Guid.NewGuid()}");
        // The silent server waits 2 s, so 0.5 s runs out first. In the other cases the limit is
        // longer than the 15 s this test waits.
        float limitSeconds = length < 0 ? 0.5f : 20;
        using WebRequest request = Web.Download($"http://{server.LocalEndpoint}/level", path, limitSeconds, 1000);
        Assert.True(SpinWait.SpinUntil(() => request.IsOver, 15_000));
        if (error == null) Assert.Null(request.Error);
        else Assert.StartsWith(error, request.Error);
        // The file appears only after success, and the partial file must be gone in either case.
        Assert.Equal(error == null, File.Exists(path));
        Assert.False(File.Exists(path + ".part"));
        File.Delete(path);
    }

    [Fact]
    public void Requests_can_be_cancelled_and_accept_only_web_addresses()
    {
        using WebRequest request = Web.Get($"http://{server.LocalEndpoint}/");
        // Nobody accepts this connection, so the request can't finish by itself before it is
        // aborted.
        Assert.False(request.IsDone);
        request.Abort();
        Assert.True(SpinWait.SpinUntil(() => request.IsOver, 15_000));
        Assert.Equal("cancelled", request.Error);
        Assert.Throws<ArgumentException>(() => Web.Get("file:///etc/hosts"));
    }

    /// <param name="length">Length of the answer in bytes. If negative, an empty answer comes after two seconds.</param>
    private async void Answer(string status, int length, bool tellsLength)
    {
        using TcpClient client = await server.AcceptTcpClientAsync();
        NetworkStream stream = client.GetStream();
        _ = await stream.ReadAsync(new byte[4096]);
        if (length < 0) await Task.Delay(2000);
        // Without a stated length, closing the connection marks the end, so the client can notice
        // an excess only while reading.
        string head = tellsLength ? $"Content-Length: {length}\r\n" : "";
        string body = new('x', Math.Max(0, length));
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\n{head}Connection: close\r\n\r\n{body}"));
    }
}
