/*
 * Answers a single connection on a loopback port with bytes fixed at construction, so that a test
 * controls status, headers, body and even a wrong length. The constructor builds the answer and
 * starts ServeAsync in the background, which accepts one client, reads its request to the end,
 * writes the answer and closes the connection. The request text is the result of that task, so
 * awaiting Request also waits until the answer has been written.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Zelkor.Tests;

/// <summary>An HTTP server that responds to one request with predefined data, which may be invalid.</summary>
internal sealed class CannedServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public CannedServer(int status, byte[] body, string? encoding = null, int missingBytes = 0, X509Certificate2? certificate = null)
    {
        // Only the announced length grows with missingBytes: a body of 5 bytes with missingBytes 1
        // is sent as 5 bytes under a Content-Length of 6.
        string head = $"HTTP/1.1 {status} Canned\r\nConnection: close\r\nContent-Length: {body.Length + missingBytes}\r\n";
        if (encoding is not null) head += $"Content-Encoding: {encoding}\r\n";
        // Must run before Domain is read, because port 0 is replaced by a real port only here.
        listener.Start();
        Request = Task.Run(() => ServeAsync([.. Encoding.ASCII.GetBytes(head + "\r\n"), .. body], certificate));
    }

    /// <summary>The received request as text.</summary>
    public Task<string> Request { get; }

    public string Domain => listener.LocalEndpoint.ToString()!;

    public string Url => $"http://{Domain}/file";

    public static byte[] Gzip(byte[] content)
    {
        using var packed = new MemoryStream();
        // The gzip stream is closed before the bytes are copied, since closing writes the last
        // block and the trailer.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress)) gzip.Write(content);
        return packed.ToArray();
    }

    /// <summary>
    /// Compresses <paramref name="start"/> as an incomplete gzip file. The last block and the trailer are missing, as after a lost
    /// connection.
    /// </summary>
    public static byte[] GzipBrokenOffAfter(byte[] start)
    {
        using var packed = new MemoryStream();
        using var gzip = new GZipStream(packed, CompressionMode.Compress);
        gzip.Write(start);
        // Flush moves the compressed data into packed without ending the file, and the copy is
        // taken before gzip is disposed.
        gzip.Flush();
        return packed.ToArray();
    }

    public void Dispose() => listener.Dispose();

    private async Task<string> ServeAsync(byte[] answer, X509Certificate2? certificate)
    {
        using TcpClient client = await listener.AcceptTcpClientAsync();
        await using Stream stream = certificate is null ? client.GetStream() : new SslStream(client.GetStream());
        if (stream is SslStream tls) await tls.AuthenticateAsServerAsync(certificate!);

        string request = "";
        byte[] buffer = new byte[4096];
        // A chunked request ends with a chunk of size 0, any other one with the blank line after
        // its headers.
        while (!request.EndsWith(request.Contains("chunked") ? "\r\n0\r\n\r\n" : "\r\n\r\n", StringComparison.Ordinal))
            request += Encoding.ASCII.GetString(buffer, 0, await stream.ReadAtLeastAsync(buffer, 1));

        await stream.WriteAsync(answer);
        return request;
    }
}
