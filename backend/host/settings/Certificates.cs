using System.Security.Cryptography.X509Certificates;

namespace Cinderlot.Host;

/// <summary>Reads what the host proves itself with in TLS.</summary>
internal static class Certificates
{
    /// <returns>The host's own certificate with its key, then those of its issuers; null when none is set.</returns>
    public static X509Certificate2Collection? Load(HostSettings settings)
    {
        if (settings.Certificate is not { } file) return null;

        var chain = new X509Certificate2Collection();
        chain.ImportFromPemFile(file);

        // Windows lets TLS use only a key that came in a PKCS #12 container.
        using var own = X509Certificate2.CreateFromPemFile(file, settings.CertificateKey);
        chain[0] = X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pkcs12), password: null);
        return chain;
    }
}
