using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Tarnel.Tests;

/// <summary>A self-signed certificate for "localhost", checked the normal way with itself as the only root.</summary>
internal static class Certificates
{
    public static X509Certificate2 Localhost { get; } = Create();

    public static SslServerAuthenticationOptions Server => new() { ServerCertificate = Localhost };

    public static SslClientAuthenticationOptions Client => new()
    {
        CertificateChainPolicy = new X509ChainPolicy
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            CustomTrustStore = { Localhost },
            RevocationMode = X509RevocationMode.NoCheck,
        },
    };

    private static X509Certificate2 Create()
    {
        var request = new CertificateRequest("CN=localhost", ECDsa.Create(ECCurve.NamedCurves.nistP256), HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        request.CertificateExtensions.Add(names.Build());

        DateTimeOffset now = TimeProvider.System.GetUtcNow();
        return request.CreateSelfSigned(now.AddDays(-1), now.AddDays(1));
    }
}
