using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Cinderlot.Tests.Support;

/// <summary>Creates certificates that expire after one day.</summary>
public static class TestCertificate
{
    /// <param name="hostName">The name of the host for which the certificate is valid.</param>
    /// <param name="issuer">The certificate that signs the new one. By default, the new certificate signs itself.</param>
    public static X509Certificate2 Create(string hostName, X509Certificate2? issuer = null)
    {
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName(hostName);
        return Create(hostName, names.Build(), issuer);
    }

    /// <summary>Creates a certificate that can sign others.</summary>
    public static X509Certificate2 CreateIssuer(string name, X509Certificate2? issuer = null) =>
        Create(name, X509BasicConstraintsExtension.CreateForCertificateAuthority(), issuer);

    private static X509Certificate2 Create(string name, X509Extension purpose, X509Certificate2? issuer)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256) { CertificateExtensions = { purpose } };
        DateTimeOffset now = TimeProvider.System.GetUtcNow();
        using X509Certificate2 signed = issuer is null
            ? request.CreateSelfSigned(now.AddDays(-1), now.AddDays(1))
            : request.Create(issuer, issuer.NotBefore, issuer.NotAfter, Guid.NewGuid().ToByteArray()).CopyWithPrivateKey(key);

        // On Windows, TLS can use a private key only if it is loaded from a container.
        return X509CertificateLoader.LoadPkcs12(signed.Export(X509ContentType.Pkcs12), password: null, X509KeyStorageFlags.Exportable);
    }
}
