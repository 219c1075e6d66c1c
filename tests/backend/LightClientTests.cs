/*
 * Checks ZelkorClient, its request types and Compression, mostly against real HTTP answers. A test
 * typically starts a CannedServer with a prepared answer, sends a request to its Url and then
 * examines the result, the exception or the lines collected in log. The client and the requests
 * share one configuration with the log and the project credentials, and Json serializes their
 * objects. A CannedServer serves one request only, so a test that needs two answers starts two
 * servers.
 */
using System.Text;
using System.Text.Json;
using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Services;
using Zelkor.ZelkorLib.Services.Exceptions;
using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.Tests;

public class LightClientTests
{
    /// <summary>
    /// The digest that the download test lists for the bytes of Hello, whatever text the server
    /// really sends.
    /// </summary>
    private const string HelloMd5 = "XUFAKrxLKna5cZ2REBfFkg==";
    private static readonly byte[] Hello = "hello"u8.ToArray();

    private readonly RecordedLog log = new();
    private readonly Json json = new();
    private readonly ClientConfiguration configuration;
    private readonly ZelkorClient client;

    public LightClientTests()
    {
        configuration = new() { Log = log.Manager.GetLogger("web"), ProjectCredentials = new(42, "key") };
        client = new ZelkorClient(configuration, json);
    }

    [Theory]
    [InlineData(400, "hello", true)]
    [InlineData(401, "Status code: Unauthorized Message: hello", true)]
    [InlineData(404, "Status code: NotFound Message: hello", true)]
    [InlineData(501, "Status code: NotImplemented Message: hello", true)]
    [InlineData(503, "Remote server return ServiceUnavailable", false)]
    [InlineData(504, "Library not responding", false)]
    public async Task An_error_status_causes_an_exception_and_a_log_message(int status, string line, bool fatal)
    {
        using var server = new CannedServer(status, Hello);

        var error = await Assert.ThrowsAnyAsync<ConnectionException>(() => client.GetStreamAsync(new GetRequest(server.Url)));

        Assert.Equal(fatal, error is FatalConnectionException);
        // A fatal error puts the address before the line, while the log gets the line alone. For
        // 503 and 504 message and log line are equal, and the text of the body appears in neither.
        Assert.Equal(fatal ? $"Response (uri:{server.Url}) not valid: \r\n{line}" : line, error.Message);
        Assert.Equal([line], log.Errors);
    }

    /// <summary>
    /// The second case has the right size but another content, so only the digest can reveal it.
    /// The third has the right content but a listed size of 6, so only the size can.
    /// </summary>
    [Theory]
    [InlineData("hello", 5, true)]
    [InlineData("hallo", 5, false)]
    [InlineData("hello", 6, false)]
    public async Task A_download_is_accepted_only_with_the_listed_size_and_digest(string served, int listedSize, bool accepted)
    {
        using var server = new CannedServer(200, Encoding.UTF8.GetBytes(served));
        // Not awaited yet, so that the request is checked in the rejected cases too; their
        // exception appears only when the task is awaited.
        Task<Stream> download = client.DownloadAsync(new File { Url = server.Url, Size = listedSize, Md5Hash = HelloMd5 });

        Assert.Contains("Accept-Encoding: identity", await server.Request); // If a proxy compressed the file, size and digest would differ
        if (accepted) Assert.Equal(served, new StreamReader(await download).ReadToEnd());
        else await Assert.ThrowsAsync<ConnectionException>(() => download);
    }

    [Fact]
    public async Task An_incomplete_body_is_reported_as_a_network_error()
    {
        // The header announces 6 bytes and 5 arrive. The exception of HttpClient comes through as
        // it is, not as a ConnectionException.
        using var server = new CannedServer(200, Hello, missingBytes: 1);
        await Assert.ThrowsAsync<HttpRequestException>(() => client.GetStreamAsync(new GetRequest(server.Url)));
    }

    [Fact]
    public async Task A_compressed_response_is_decompressed_when_it_is_read_as_text_but_not_as_a_stream()
    {
        byte[] packed = CannedServer.Gzip(Hello);
        using var forText = new CannedServer(200, packed, "gzip");
        using var forStream = new CannedServer(200, packed, "gzip");

        Assert.Equal("hello", await client.GetStringAsync(new GetRequest(forText.Url)));
        // The stream must hold the bytes as they were sent. The cast also requires that the client
        // returns a MemoryStream.
        Assert.Equal(packed, ((MemoryStream)await client.GetStreamAsync(new GetRequest(forStream.Url))).ToArray());
    }

    [Theory]
    [InlineData("deflate", "Deflate is not supported")]
    [InlineData("gzip", "Source stream is empty or at end position")]
    public async Task A_body_that_cannot_be_decompressed_causes_a_fatal_error(string encoding, string reason)
    {
        // The body is empty in both cases: deflate is refused as an encoding, whereas gzip is
        // accepted and then fails for lack of data.
        using var server = new CannedServer(200, [], encoding);
        var error = await Assert.ThrowsAsync<FatalConnectionException>(() => client.GetStringAsync(new GetRequest(server.Url)));
        Assert.Contains(reason, error.Message);
    }

    [Fact]
    public async Task Truncated_compressed_text_causes_an_error()
    {
        // The flushed data contains all of "half a", so a lenient reader would return it as if it
        // were the whole text.
        using var server = new CannedServer(200, CannedServer.GzipBrokenOffAfter("half a"u8.ToArray()), "gzip");
        await Assert.ThrowsAsync<InvalidDataException>(() => client.GetStringAsync(new GetRequest(server.Url)));
    }

    [Fact]
    public async Task A_post_request_sends_its_object_in_chunks_and_returns_the_response()
    {
        using var server = new CannedServer(200, "[3]"u8.ToArray());

        int[] answer = await client.GetAsync<int[], int[]>(new ZelkorPostRequest<int[]>(server.Url, configuration, json), [1, 2]);

        Assert.Equal([3], answer);
        // The serialized array [1,2] has 5 characters, hence the chunk size 5 before it, and the
        // chunk of size 0 ends the body. The option (?s) lets the dots match across header lines.
        Assert.Matches(@"(?s)^POST /file .*project-id: 42\r\n.*\r\n\r\n5\r\n\[1,2\]\r\n0\r\n\r\n$", await server.Request);
        Assert.DoesNotContain("Content-Length", await server.Request);
    }

    [Fact]
    public async Task A_response_body_can_be_read_only_once_and_is_never_logged()
    {
        using var server = new CannedServer(200, "\"s3cret\""u8.ToArray());
        ZelkorResponse<string> response = await new ZelkorGetRequest(server.Url, configuration).GetResponseAsync<string>(json);

        Assert.Equal("s3cret", await response.ReadBodyAsync());
        // The body is 8 bytes long because the JSON quotes count with the six letters. The log
        // names this size and the type, and no second line may exist.
        Assert.Equal("Response body now is: 8 bytes of String", Assert.Single(log.Lines).Text);
        await Assert.ThrowsAsync<InvalidResponseException>(response.ReadBodyAsync);
    }

    /// <summary>
    /// The first two addresses are unusable, one for its scheme and one for its form. In the third
    /// case the address is fine, but the line break in the token would start another header.
    /// </summary>
    [Theory]
    [InlineData("ftp://example.org/file", "s3cret")]
    [InlineData("no address", "s3cret")]
    [InlineData("http://example.org/file", "s3cret\r\nx-other: 1")]
    public void The_error_for_an_invalid_request_does_not_contain_the_token(string address, string token)
    {
        // Must precede the request, whose constructor is given this configuration and already
        // throws, so nothing is sent.
        configuration.ProjectCredentials = new(1, token);
        var error = Assert.Throws<InvalidRequestException>(() => new ZelkorGetRequest(address, configuration));
        Assert.StartsWith($"Request (uri:{address}) not valid: \r\n", error.Message);
        Assert.DoesNotContain("s3cret", error.Message);
    }

    /// <summary>
    /// One length lies below the threshold and one just above it, so both sides of it are covered.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(Compression.TASK_RUN_TRESHOLD + 1)]
    public async Task Data_is_unchanged_after_compression_and_decompression(int length)
    {
        // The cast wraps around, so number 256 becomes 0 again and longer contents repeat the
        // values 0 to 255.
        byte[] content = [.. Enumerable.Range(0, length).Select(number => (byte)number)];
        MemoryStream packed = new(), unpacked = new();

        await new Compression().CompressGZipAsync(new MemoryStream(content), packed);
        // Writing has left the position at the end, where decompression would find no data.
        packed.Position = 0;
        await new Compression().DecompressGZipAsync(packed, unpacked);

        Assert.Equal(content, unpacked.ToArray());
    }

    private sealed class Json : IProtocolSerializer
    {
        public Task<Stream> SerializeAsync<T>(T value) =>
            Task.FromResult<Stream>(new MemoryStream(JsonSerializer.SerializeToUtf8Bytes(value)));

        public async Task<T> DeserializeAsync<T>(Stream stream) => (await JsonSerializer.DeserializeAsync<T>(stream))!;
    }
}
