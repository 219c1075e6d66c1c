using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Cinderlot.Tests.Support;

/// <summary>What a host on this machine proves itself with, and its clients trust.</summary>
public sealed class HostCertificate
{
    private const string HostName = "localhost";

    private readonly X509Certificate2 root = TestCertificate.CreateIssuer("Root");

    public HostCertificate()
    {
        using X509Certificate2 issuer = TestCertificate.CreateIssuer("Issuer", root);
        using X509Certificate2 own = TestCertificate.Create(HostName, issuer);
        Chain = $"{own.ExportCertificatePem()}\n{issuer.ExportCertificatePem()}\n";
        Key = own.GetECDsaPrivateKey()!.ExportPkcs8PrivateKeyPem();
    }

    /// <summary>The file of the certificate and of the one that signed it, which clients do not know.</summary>
    public string Chain { get; }

    /// <summary>The file of its key.</summary>
    public string Key { get; }

    /// <summary>For clients who check it the normal way, and know only the root.</summary>
    public SslClientAuthenticationOptions Trust => new()
    {
        TargetHost = HostName,
        CertificateChainPolicy = new X509ChainPolicy
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            CustomTrustStore = { root },
            RevocationMode = X509RevocationMode.NoCheck,
        },
    };

    /// <returns>The file for the host's settings, with all in one.</returns>
    public string WriteTo(HostFolder folder)
    {
        string file = Path.Combine(folder.Root, "host.pem");
        File.WriteAllText(file, Chain + Key);
        return file;
    }
}
