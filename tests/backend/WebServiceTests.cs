/*
 * Checks which requests ZelkorService sends and how it treats answers and failures. Each test
 * points a service at a CannedServer, or at an address that cannot be dialled, and calls one of
 * its methods. Error statuses and connection problems must arrive as a ServiceRequestException
 * with a code, whereas an unknown encoding and truncated gzip data surface as an
 * InvalidOperationException and an InvalidDataException.
 */
using System.Security.Authentication;
using Cinderlot.Tests.Support;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Service;
using static Zelkor.ZelkorLib.Service.ServiceRequestException;

namespace Zelkor.Tests;

public class WebServiceTests
{
    private static readonly Version Version = new(1, 4, 2);
    /// <summary>
    /// Protobuf messages are compared by content, so a list parsed from an answer can be equal to
    /// this one.
    /// </summary>
    private static readonly StorageFileHolder Listed = new() { Files = { new StorageFile { Filename = "Resources.csv" } } };

    [Theory]
    [InlineData(null)]
    [InlineData("identity")]
    [InlineData("gzip")]
    public async Task A_request_contains_the_project_token_and_returns_the_received_message(string? encoding)
    {
        byte[] body = Listed.ToByteArray();
        // With null the answer has no Content-Encoding header, with "identity" it has one although
        // the body is plain.
        using var server = new CannedServer(200, encoding == "gzip" ? CannedServer.Gzip(body) : body, encoding);

        Assert.Equal(Listed, await Service(server).GetFilesByVersionAsync(Version));

        string request = await server.Request;
        Assert.StartsWith("GET /api4/files?mode=version&version=1.4.2 ", request);
        // The three headers are compared as one text, so their order and adjacency are part of the
        // check.
        Assert.Contains("x-zelkor-project-id: 7\r\nx-zelkor-project-token: key\r\nx-zelkor-set-binary: true\r\n", request);
        Assert.Contains("Accept-Encoding: gzip", request);
    }

    [Theory]
    [InlineData(404, ExceptionErrCode.AssemblyNotFound)]
    [InlineData(401, ExceptionErrCode.ServerError)]
    [InlineData(500, ExceptionErrCode.ServerError)]
    public async Task An_error_status_causes_an_exception_with_the_text_of_the_server(int status, ExceptionErrCode code)
    {
        // The error text is compressed as well, so "no way" can be reported only if the body is
        // unpacked for error statuses too. Of the three statuses only 404 has a code of its own.
        using var server = new CannedServer(status, CannedServer.Gzip("no way"u8.ToArray()), "gzip");
        var error = await Assert.ThrowsAsync<ServiceRequestException>(() => Service(server).GetEndpointsAsync(Version));
        Assert.Equal((code, "no way"), (error.ErrorCode, error.Message));
    }

    [Fact]
    public async Task An_unknown_content_encoding_is_rejected()
    {
        // The body is empty, so the rejection has to come from the header alone.
        using var server = new CannedServer(200, [], "br");
        var error = await Assert.ThrowsAsync<InvalidOperationException>(() => Service(server).GetFilesAllAsync());
        Assert.Equal("Wrong content-encoding: br", error.Message);
    }

    /// <summary>
    /// In the first case the answer ends 5 bytes early. In the second the answer would be complete,
    /// but the token is cancelled from the start.
    /// </summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(0, true)]
    public async Task An_incomplete_body_or_a_cancelled_request_is_reported_as_a_connection_error(int missingBytes, bool cancelled)
    {
        using var server = new CannedServer(200, Listed.ToByteArray(), missingBytes: missingBytes);
        var error = await Assert.ThrowsAsync<ServiceRequestException>(
            () => Service(server).GetFilesAllAsync(new CancellationToken(cancelled)));
        Assert.Equal(ExceptionErrCode.ConnectionError, error.ErrorCode);
    }

    [Fact]
    public async Task A_truncated_compressed_list_is_not_accepted_as_complete()
    {
        // The flushed data already contains the whole list and could be parsed, so only the
        // missing end of the gzip file tells that something may be lost.
        using var server = new CannedServer(200, CannedServer.GzipBrokenOffAfter(Listed.ToByteArray()), "gzip");
        await Assert.ThrowsAsync<InvalidDataException>(() => Service(server).GetFilesAllAsync());
    }

    [Fact]
    public async Task A_certificate_for_another_host_is_reported_as_a_connection_error()
    {
        // The certificate is issued for elsewhere.example, while the service dials a loopback
        // address.
        using var certificate = TestCertificate.Create("elsewhere.example");
        using var server = new CannedServer(200, [], certificate: certificate);
        ZelkorService service = Service(server);
        // Service switches encryption off, so it is turned on here to match the server, which
        // speaks TLS because it has a certificate.
        service.SslEnabled = true;

        var error = await Assert.ThrowsAsync<ServiceRequestException>(() => service.GetFilesAllAsync());

        Assert.Equal(ExceptionErrCode.ConnectionError, error.ErrorCode);
        // The cause lies two levels deep: the service wraps an exception that itself wraps the
        // failed authentication.
        Assert.IsType<AuthenticationException>(error.InnerException?.InnerException);
    }

    [Fact]
    public async Task The_error_for_a_host_without_an_IPv4_address_names_the_cause()
    {
        // An IPv6 literal needs no name lookup and has no IPv4 address to offer. The error names
        // the host without its port.
        var service = new ZelkorService(new Credentials(7, "key")) { Domain = "[::1]:8001", SslEnabled = false };
        var error = await Assert.ThrowsAsync<ServiceRequestException>(() => service.GetFilesAllAsync());
        Assert.Equal(ExceptionErrCode.ConnectionError, error.ErrorCode);
        Assert.Contains("[::1] has no IPv4 address", error.Message);
    }

    /// <summary>
    /// Domain contains the port, which differs for each server. A test that needs TLS must set
    /// SslEnabled afterwards.
    /// </summary>
    private static ZelkorService Service(CannedServer server) =>
        new(new Credentials(7, "key")) { Domain = server.Domain, SslEnabled = false };
}
