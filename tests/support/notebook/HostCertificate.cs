using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Cinderlot.Tests.Support;

/// <summary>The certificate of a host on this machine, and the settings with which clients trust it.</summary>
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

    /// <summary>The PEM text of the host's certificate and of the intermediate certificate that has signed it.</summary>
    public string Chain { get; }

    /// <summary>The PEM text of the private key.</summary>
    public string Key { get; }

    /// <summary>The settings for clients that validate certificates normally and trust only the root certificate.</summary>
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

    /// <returns>The path of the new file, which contains the certificates and the private key.</returns>
    public string WriteTo(HostFolder folder)
    {
        string file = Path.Combine(folder.Root, "host.pem");
        File.WriteAllText(file, Chain + Key);
        return file;
    }
}
