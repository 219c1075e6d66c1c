using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using Tarnel.Logging;

namespace Cinderlot.Host;

/// <summary>What the host proves itself with in TLS. It follows its files, since a restart after each renewal would interrupt fights.</summary>
internal sealed class ServerCertificate
{
    private const int LooksBeforeComplaint = 60;
    private const string ForServers = "1.3.6.1.5.5.7.3.1";
    private static readonly TimeSpan TimeToRenew = TimeSpan.FromDays(14);

    private readonly HostSettings settings;
    private readonly TimeProvider time;
    private readonly ILogger log;
    private (string Certificate, string Key) inUse;
    private Task look = Task.CompletedTask;
    private int failedLooks;
    private DateTime warned;

    public ServerCertificate(HostSettings settings, TimeProvider time, ILogger log)
    {
        this.settings = settings;
        this.time = time;
        this.log = log;
        Use(ReadFiles());
        WarnOfEnd();
    }

    /// <summary>Each handshake asks it for the certificate anew. Connections that are open keep the one that they began with.</summary>
    public SslServerAuthenticationOptions Tls { get; } = new();

    /// <summary>Looks whether the files have changed, beside everything else: their disk may hang.</summary>
    public Task RefreshAsync()
    {
        WarnOfEnd();
        return look.IsCompleted ? look = Task.Run(Refresh) : look;
    }

    private void Refresh()
    {
        try
        {
            // Compared by what they hold, since a renewal or a restore may keep old time stamps.
            if (ReadFiles() is var found && found != inUse) Use(found);
            failedLooks = 0;
        }
        catch (Exception error)
        {
            // A renewal replaces one file after the other. Until they fit together, nobody needs to hear of it.
            if (++failedLooks == LooksBeforeComplaint)
                log.Warn($"The host goes on with its old certificate, since it cannot use the files of the new one: {error.Message}");
        }
    }

    private (string Certificate, string Key) ReadFiles() =>
        (File.ReadAllText(settings.Certificate!), File.ReadAllText(settings.CertificateKey ?? settings.Certificate!));

    private void Use((string Certificate, string Key) files)
    {
        using var read = X509Certificate2.CreateFromPem(files.Certificate, files.Key);
        if (read.Extensions.OfType<X509EnhancedKeyUsageExtension>().Any(uses => uses.EnhancedKeyUsages[ForServers] is null))
            throw new HostStartException("The certificate is not made for servers: every game would refuse it");

        var issuers = new X509Certificate2Collection();
        issuers.ImportFromPem(files.Certificate);

        // Windows lets TLS use only a key that came in a PKCS #12 container.
        X509Certificate2 own = X509CertificateLoader.LoadPkcs12(read.Export(X509ContentType.Pkcs12), password: null);
        Tls.ServerCertificateContext = SslStreamCertificateContext.Create(own, issuers); // handshakes may still need the one before
        inUse = files;

        string name = settings.PublicWebAddress is { } address ? new Uri(address).IdnHost : settings.NamedIp;
        if (!own.MatchesHostname(name)) log.Warn($"The certificate is not made out to {name}");
    }

    /// <summary>Once a day. TLS goes on with a certificate that has run out, but every game refuses it.</summary>
    private void WarnOfEnd()
    {
        DateTimeOffset now = time.GetUtcNow(), end = Tls.ServerCertificateContext!.TargetCertificate.NotAfter;
        if (end >= now + TimeToRenew || now.Date == warned) return;

        warned = now.Date;
        log.Warn($"The certificate is valid until {end:u}: renew it, and the host takes the new one by itself");
    }
}
