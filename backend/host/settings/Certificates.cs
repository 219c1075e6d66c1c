using System.Security.Cryptography.X509Certificates;
using Tarnel.Logging;

namespace Cinderlot.Host;

/// <summary>Reads what the host proves itself with in TLS.</summary>
internal static class Certificates
{
    private static readonly TimeSpan TimeToRenew = TimeSpan.FromDays(14);

    /// <returns>The host's own certificate with its key, then those of its issuers; null when none is set.</returns>
    public static X509Certificate2Collection? Load(HostSettings settings, DateTimeOffset now, ILogger log)
    {
        if (settings.Certificate is not { } file) return null;

        var chain = new X509Certificate2Collection();
        chain.ImportFromPemFile(file);

        // Windows lets TLS use only a key that came in a PKCS #12 container.
        using var own = X509Certificate2.CreateFromPemFile(file, settings.CertificateKey);
        chain[0] = X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pkcs12), password: null);

        // TLS starts with any, and then every game refuses it.
        DateTimeOffset end = own.NotAfter;
        if (end < now + TimeToRenew) log.Warn($"The certificate is valid until {end:u}: renew it and restart the host");
        string name = settings.PublicWebAddress is { } address ? new Uri(address).IdnHost : settings.NamedIp;
        if (!own.MatchesHostname(name)) log.Warn($"The certificate is not made out to {name}");
        return chain;
    }
}
