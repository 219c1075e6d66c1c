using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Backend;

namespace Cinderlot.Host.Tests;

/// <summary>Tests how the host loads its certificate and replaces it after a renewal.</summary>
public sealed class CertificateTests : HostTest
{
    private readonly HostCertificate old = new(), renewed = new();

    public CertificateTests()
    {
        Settings.PublicWebAddress = "https://localhost:8001";
        Settings.Certificate = Path.Combine(Folder.Root, "fullchain.pem");
        Settings.CertificateKey = Path.Combine(Folder.Root, "privkey.pem");
        Write(old.Chain, old.Key);
    }

    [Fact]
    public async Task Players_stay_connected_when_the_certificate_is_renewed()
    {
        HostClient playing = await PlayAsync(old);

        Write(renewed.Chain, renewed.Key);

        using var web = new HttpClient(new SocketsHttpHandler { SslOptions = renewed.Trust });
        using var limit = new CancellationTokenSource(TimeSpan.FromMinutes(2));
        string address = $"https://localhost:{(await HostAsync()).WebAddress.Port}/";
        while (await Record.ExceptionAsync(() => web.GetAsync(address, limit.Token)) is HttpRequestException) await Task.Delay(50);
        await PlayAsync(renewed);
        Assert.Equal("", await playing.ReadAsync());
    }

    [Fact]
    public async Task The_old_certificate_is_used_until_the_new_certificate_and_key_files_match()
    {
        var certificate = new ServerCertificate(Settings, TimeProvider.System, Log.Manager.GetLogger(""));
        int warnings = Log.Lines.Count;
        (string? Chain, string? Key)[] moments =
        [
            (renewed.Chain, old.Key), (old.Chain, renewed.Key), (null, renewed.Key), (renewed.Chain, null), ("", ""),
            (renewed.Chain[..300], renewed.Key), (renewed.Chain, renewed.Key[..100]),
        ];
        foreach ((string? chain, string? key) in moments)
        {
            Write(chain, key);
            await certificate.RefreshAsync();
            Assert.StartsWith(Shown(), old.Chain);
        }

        Assert.Equal(warnings, Log.Lines.Count);
        for (int look = 0; look < 200; look++) await certificate.RefreshAsync();
        Assert.Equal(warnings + 1, Log.Lines.Count);

        Write(renewed.Chain, renewed.Key);
        await certificate.RefreshAsync();
        Assert.StartsWith(Shown(), renewed.Chain);

        string Shown() => certificate.Tls.ServerCertificateContext!.TargetCertificate.ExportCertificatePem();
    }

    [Theory]
    [InlineData("localhost", -20, null, 0)]
    [InlineData("localhost", -10, "expires on", 3)]
    [InlineData("localhost", 10, "expired on", 3)]
    [InlineData("play.example.com", -20, "play.example.com", 1)]
    public async Task The_host_warns_if_a_certificate_is_invalid_or_expires_soon(string name, int day, string? warning, int inThreeDays)
    {
        Settings.PublicWebAddress = $"https://{name}:8001"; // the certificate is only valid for localhost
        Time.SetUtcNow(TimeProvider.System.GetUtcNow().AddDays(day)); // the certificate expires one day after the real current time
        var certificate = new ServerCertificate(Settings, Time, Log.Manager.GetLogger(""));
        Assert.Equal(warning is null ? 0 : 1, Log.Lines.Count);

        for (int hour = 0; hour < 48; hour++)
        {
            Time.Advance(TimeSpan.FromHours(1));
            await certificate.RefreshAsync();
        }

        Assert.Equal(inThreeDays, Log.Lines.Count);
        Assert.All(Log.Lines, line => Assert.Contains(warning!, line.Text));
    }

    [Fact]
    public async Task The_error_for_a_wrong_or_missing_key_names_the_options()
    {
        Write(old.Chain, renewed.Key);
        Assert.Contains("--certificate-key", (await Assert.ThrowsAsync<HostStartException>(HostAsync)).Message);

        Settings.CertificateKey = null;
        Assert.Contains("--certificate-key", (await Assert.ThrowsAsync<HostStartException>(HostAsync)).Message);
    }

    [Fact]
    public async Task A_host_does_not_start_with_a_certificate_that_is_not_valid_for_servers()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(new X509EnhancedKeyUsageExtension([new Oid("1.3.6.1.5.5.7.3.2")], critical: false));
        using X509Certificate2 own = request.CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddYears(99));
        Write(own.ExportCertificatePem(), key.ExportPkcs8PrivateKeyPem());

        Assert.Contains("not made for servers", (await Assert.ThrowsAsync<HostStartException>(HostAsync)).Message);
    }

    private async Task<HostClient> PlayAsync(HostCertificate trusted)
    {
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.Tls = trusted.Trust;
        return await (await ConnectAsync(configuration)).PlayAsync();
    }

    private void Write(string? chain, string? key)
    {
        foreach ((string file, string? text) in new[] { (Settings.Certificate!, chain), (Settings.CertificateKey!, key) })
        {
            File.Delete(file);
            if (text is null) continue;
            File.WriteAllText(file, text);
            File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch); // restored files may keep their old timestamps
        }
    }
}
