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
    private static readonly StorageFileHolder Listed = new() { Files = { new StorageFile { Filename = "Resources.csv" } } };

    [Theory]
    [InlineData(null)]
    [InlineData("identity")]
    [InlineData("gzip")]
    public async Task A_signed_request_brings_the_message(string? encoding)
    {
        byte[] body = Listed.ToByteArray();
        using var server = new CannedServer(200, encoding == "gzip" ? CannedServer.Gzip(body) : body, encoding);

        Assert.Equal(Listed, await Service(server).GetFilesByVersionAsync(Version));

        string request = await server.Request;
        Assert.StartsWith("GET /api4/files?mode=version&version=1.4.2 ", request);
        Assert.Contains("x-zelkor-project-id: 7\r\nx-zelkor-project-token: key\r\nx-zelkor-set-binary: true\r\n", request);
        Assert.Contains("Accept-Encoding: gzip", request);
    }

    [Theory]
    [InlineData(404, ExceptionErrCode.AssemblyNotFound)]
    [InlineData(401, ExceptionErrCode.ServerError)]
    [InlineData(500, ExceptionErrCode.ServerError)]
    public async Task An_error_status_brings_the_servers_text(int status, ExceptionErrCode code)
    {
        using var server = new CannedServer(status, CannedServer.Gzip("no way"u8.ToArray()), "gzip");
        var error = await Assert.ThrowsAsync<ServiceRequestException>(() => Service(server).GetEndpointsAsync(Version));
        Assert.Equal((code, "no way"), (error.ErrorCode, error.Message));
    }

    [Fact]
    public async Task An_unknown_encoding_is_refused()
    {
        using var server = new CannedServer(200, [], "br");
        var error = await Assert.ThrowsAsync<InvalidOperationException>(() => Service(server).GetFilesAllAsync());
        Assert.Equal("Wrong content-encoding: br", error.Message);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(0, true)]
    public async Task A_body_cut_short_or_a_cancelled_request_is_a_lost_connection(int missingBytes, bool cancelled)
    {
        using var server = new CannedServer(200, Listed.ToByteArray(), missingBytes: missingBytes);
        var error = await Assert.ThrowsAsync<ServiceRequestException>(
            () => Service(server).GetFilesAllAsync(new CancellationToken(cancelled)));
        Assert.Equal(ExceptionErrCode.ConnectionError, error.ErrorCode);
    }

    [Fact]
    public async Task A_packed_list_that_ends_between_two_files_is_not_taken_for_the_whole()
    {
        using var server = new CannedServer(200, CannedServer.GzipBrokenOffAfter(Listed.ToByteArray()), "gzip");
        await Assert.ThrowsAsync<InvalidDataException>(() => Service(server).GetFilesAllAsync());
    }

    [Fact]
    public async Task A_certificate_that_does_not_match_is_a_lost_connection()
    {
        using var certificate = TestCertificate.Create("elsewhere.example");
        using var server = new CannedServer(200, [], certificate: certificate);
        ZelkorService service = Service(server);
        service.SslEnabled = true;

        var error = await Assert.ThrowsAsync<ServiceRequestException>(() => service.GetFilesAllAsync());

        Assert.Equal(ExceptionErrCode.ConnectionError, error.ErrorCode);
        Assert.IsType<AuthenticationException>(error.InnerException?.InnerException);
    }

    [Fact]
    public async Task A_host_with_only_an_IPv6_address_gives_an_error_that_names_the_cause()
    {
        var service = new ZelkorService(new Credentials(7, "key")) { Domain = "[::1]:8001", SslEnabled = false };
        var error = await Assert.ThrowsAsync<ServiceRequestException>(() => service.GetFilesAllAsync());
        Assert.Equal(ExceptionErrCode.ConnectionError, error.ErrorCode);
        Assert.Contains("[::1] has no IPv4 address", error.Message);
    }

    private static ZelkorService Service(CannedServer server) =>
        new(new Credentials(7, "key")) { Domain = server.Domain, SslEnabled = false };
}
