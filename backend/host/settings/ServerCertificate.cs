using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Tarnel.Logging;

namespace Cinderlot.Host;

/// <summary>
/// Loads the TLS certificate. If its files change, it is reloaded, because a restart after each renewal would interrupt battles.
/// </summary>
internal sealed class ServerCertificate
{
    private const int ChecksBeforeWarning = 60;
    private const string ServerAuthentication = "1.3.6.1.5.5.7.3.1";
    private static readonly TimeSpan TimeToRenew = TimeSpan.FromDays(14);

    private readonly HostSettings settings;
    private readonly TimeProvider time;
    private readonly ILogger log;
    private (string Certificate, string Key) inUse;
    private Task lastCheck = Task.CompletedTask;
    private int failedChecks;
    private DateTime warned;

    public ServerCertificate(HostSettings settings, TimeProvider time, ILogger log)
    {
        this.settings = settings;
        this.time = time;
        this.log = log;
        Use(ReadFiles());
        WarnOfExpiry();
    }

    /// <summary>
    /// The TLS options of the host. Each new connection uses the current certificate, while open connections keep theirs.
    /// </summary>
    public SslServerAuthenticationOptions Tls { get; } = new();

    /// <summary>
    /// Reloads the certificate if its files have changed. The check runs in the background, because the disk may not respond.
    /// </summary>
    public Task RefreshAsync()
    {
        WarnOfExpiry();
        return lastCheck.IsCompleted ? lastCheck = Task.Run(Refresh) : lastCheck;
    }

    private void Refresh()
    {
        try
        {
            // Compares the contents, because renewed or restored files may have old timestamps.
            if (ReadFiles() is var found && found != inUse) Use(found);
            failedChecks = 0;
        }
        catch (Exception error)
        {
            // A renewal replaces one file after the other. So an error is logged only if it persists for some time.
            if (++failedChecks == ChecksBeforeWarning)
                log.Warn($"The new certificate cannot be used, so the host continues with the old one: {error.Message}");
        }
    }

    private (string Certificate, string Key) ReadFiles() =>
        (File.ReadAllText(settings.Certificate!), File.ReadAllText(settings.CertificateKey ?? settings.Certificate!));

    private static X509Certificate2 Combine(string certificate, string key)
    {
        try
        {
            return X509Certificate2.CreateFromPem(certificate, key);
        }
        catch (Exception error) when (error is CryptographicException or ArgumentException)
        {
            string reason = error.Message.Split(" (Parameter")[0];
            throw new HostStartException($"--certificate and --certificate-key do not fit together: {reason}", error);
        }
    }

    private void Use((string Certificate, string Key) files)
    {
        using X509Certificate2 read = Combine(files.Certificate, files.Key);
        if (read.Extensions.OfType<X509EnhancedKeyUsageExtension>().Any(uses => uses.EnhancedKeyUsages[ServerAuthentication] is null))
            throw new HostStartException("The certificate is not made for servers, so every game would reject it");

        var issuers = new X509Certificate2Collection();
        issuers.ImportFromPem(files.Certificate);

        // On Windows, TLS cannot use a private key that was read from a PEM file. So it is loaded again from PKCS #12 data.
        X509Certificate2 own = X509CertificateLoader.LoadPkcs12(read.Export(X509ContentType.Pkcs12), password: null);
        // The previous certificate is not disposed, because handshakes may still use it.
        Tls.ServerCertificateContext = SslStreamCertificateContext.Create(own, issuers);
        inUse = files;

        string name = settings.PublicWebAddress is { } address ? new Uri(address).IdnHost : settings.ClientIp;
        if (!own.MatchesHostname(name)) log.Warn($"The certificate is not valid for {name}. Games will reject it");
    }

    /// <summary>
    /// Logs a warning once a day, beginning two weeks before the certificate expires. The host can still use an expired certificate, but
    /// every game rejects it.
    /// </summary>
    private void WarnOfExpiry()
    {
        DateTimeOffset now = time.GetUtcNow(), end = Tls.ServerCertificateContext!.TargetCertificate.NotAfter;
        if (end >= now + TimeToRenew || now.Date == warned) return;

        warned = now.Date;
        string expiry = end < now ? $"expired on {end:u}, so no game can connect" : $"expires on {end:u}";
        log.Warn($"The certificate {expiry}. Renew it; the host reloads it automatically");
    }
}
