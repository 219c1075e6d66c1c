using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using Cinderlot.Tests.Support;
using Tarnel.Networking.Messages;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Host.Tests;

public class WebApiTests : HostTest
{
    [Theory]
    [InlineData("1.1.0", false)]
    [InlineData("1.0.0", true)]
    public async Task A_client_with_a_supported_version_gets_the_address_of_the_game_server(string version, bool obsolete)
    {
        Settings.MaintenanceUntil = Time.GetUtcNow();
        EndpointsHolder answer = await (await ServiceAsync("key")).GetEndpointsAsync(Version.Parse(version));

        Endpoint endpoint = Assert.Single(answer.Endpoints).Value;
        Assert.Equal((await HostAsync()).RpcEndPoint.ToString(), $"{endpoint.NodeIp4}:{endpoint.BackendPort}");
        Assert.Equal(obsolete, answer.Obsolete);
        Assert.Equal((null, Time.GetUtcNow()), (answer.MaintenanceSince, answer.MaintenanceUntil.ToDateTimeOffset()));

        Time.Advance(TimeSpan.FromSeconds(1));
        Assert.Null((await (await ServiceAsync("key")).GetEndpointsAsync(Version.Parse(version))).MaintenanceUntil);
    }

    [Fact]
    public async Task Clients_get_the_start_of_a_maintenance_only_until_it_begins()
    {
        DateTimeOffset since = Time.GetUtcNow().AddHours(1);
        Settings.MaintenanceSince = since;
        Settings.MaintenanceUntil = since.AddHours(1);
        ZelkorService service = await ServiceAsync("key");

        EndpointsHolder before = await service.GetEndpointsAsync(new Version(1, 1, 0));
        Time.Advance(TimeSpan.FromHours(1));
        EndpointsHolder during = await service.GetEndpointsAsync(new Version(1, 1, 0));

        Assert.Equal((since, since.AddHours(1)), (before.MaintenanceSince.ToDateTimeOffset(), before.MaintenanceUntil.ToDateTimeOffset()));
        Assert.Equal((null, since.AddHours(1)), (during.MaintenanceSince, during.MaintenanceUntil.ToDateTimeOffset()));
    }

    [Theory]
    [InlineData("key", "version=0.9.0", HttpStatusCode.NotFound)]
    [InlineData("key", "version=latest", HttpStatusCode.BadRequest)]
    [InlineData("wrong", "version=0.9.0", HttpStatusCode.Forbidden)]
    public async Task Only_a_client_with_an_unsupported_version_is_asked_to_update(string token, string query, HttpStatusCode status)
    {
        ZelkorService service = await ServiceAsync(token);
        var error = await Assert.ThrowsAsync<ServiceRequestException>(() => service.Request<EndpointsHolder>(default, "endpoints", query));
        Assert.Equal(status, ((HttpRequestException)error.InnerException!).StatusCode);
    }

    [Fact]
    public async Task Clients_can_download_all_listed_files_but_no_tables_of_the_server()
    {
        StorageFileHolder list = await (await ServiceAsync("key")).GetFilesByVersionAsync(new Version(1, 0, 0));
        using var web = new HttpClient { DefaultRequestHeaders = { { "Accept-Encoding", "gzip" } } };

        Assert.Equal(12, list.Files.Count);
        foreach (StorageFile file in list.Files)
        {
            using HttpResponseMessage answer = await web.GetAsync(file.Url);
            byte[] body = await answer.Content.ReadAsByteArrayAsync();
            using var plain = new MemoryStream();
            using (var packed = new GZipStream(new MemoryStream(body), CompressionMode.Decompress)) packed.CopyTo(plain);
            Assert.Equal(File.ReadAllBytes(Path.Combine(Folder.GameFiles, file.Filename)), plain.ToArray());
            Assert.Equal((body.Length, Convert.ToBase64String(MD5.HashData(body)), true), (file.Size, file.Md5Hash, file.Compressed));
            Assert.Equal("1.0.0", file.Version);
            Assert.Empty(answer.Content.Headers.ContentEncoding);
        }

        using var table = new MemoryStream();
        Gzip.Compress(File.ReadAllBytes(Path.Combine(Folder.GameFiles, NotebookRules.Table)), table);
        string digest = Convert.ToHexStringLower(MD5.HashData(table.ToArray()));
        using HttpResponseMessage secret = await web.GetAsync($"{(await HostAsync()).WebAddress}files/{digest}/{NotebookRules.Table}");
        Assert.Equal(HttpStatusCode.NotFound, secret.StatusCode);
    }

    [Theory]
    [InlineData("privacy/English", "lang=\"en\"")]
    [InlineData("terms/Russian", "lang=\"ru\"")]
    [InlineData("terms/Klingon", "lang=\"en\"")]
    [InlineData("secrets/English", null)]
    public async Task A_browser_gets_the_terms_and_the_privacy_policy_in_the_players_language(string paper, string? expected)
    {
        using var web = new HttpClient();
        using HttpResponseMessage answer = await web.GetAsync($"{(await HostAsync()).WebAddress}papers/{paper}");

        Assert.Equal(expected is not null, answer.IsSuccessStatusCode);
        if (expected is null) return;
        Assert.Equal("text/html", answer.Content.Headers.ContentType!.MediaType);
        Assert.Contains(expected, await answer.Content.ReadAsStringAsync());
    }

    private async Task<ZelkorService> ServiceAsync(string token)
    {
        Settings.ProjectToken = "key";
        Settings.ClientVersions = "1.1.0, 1.2.0";
        Settings.ObsoleteClientVersions = "1.0.0";
        return new ZelkorService(new Credentials(1, token)) { SslEnabled = false, Domain = (await HostAsync()).WebAddress.Authority };
    }
}
