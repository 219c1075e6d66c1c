using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using Cinderlot.Tests.Support;

namespace Tarnel.Tests;

/// <summary>
/// Creates a self-signed certificate for "localhost". Clients validate it in the normal way and trust it as the only root.
/// </summary>
internal static class Certificates
{
    public static X509Certificate2 Localhost { get; } = TestCertificate.Create("localhost");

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
}
