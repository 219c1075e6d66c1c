using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Cinderlot.Tests.Support;

/// <summary>What a host on this machine proves itself with, and its clients trust.</summary>
public sealed class HostCertificate
{
    private const string HostName = "localhost";

    private readonly X509Certificate2 certificate = TestCertificate.Create(HostName);

    /// <summary>For clients who check it the normal way, with itself as the only root.</summary>
    public SslClientAuthenticationOptions Trust => new()
    {
        TargetHost = HostName,
        CertificateChainPolicy = new X509ChainPolicy
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            CustomTrustStore = { certificate },
            RevocationMode = X509RevocationMode.NoCheck,
        },
    };

    /// <returns>The file for the host's settings.</returns>
    public string WriteTo(HostFolder folder)
    {
        string file = Path.Combine(folder.Root, "host.pem");
        File.WriteAllLines(file, [certificate.ExportCertificatePem(), certificate.GetECDsaPrivateKey()!.ExportPkcs8PrivateKeyPem()]);
        return file;
    }
}
