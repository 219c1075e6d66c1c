using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Cinderlot.Tests.Support;

/// <summary>Makes certificates for a day.</summary>
public static class TestCertificate
{
    /// <param name="hostName">Whom it is made out to.</param>
    /// <param name="issuer">Who signs it; by default only it itself.</param>
    public static X509Certificate2 Create(string hostName, X509Certificate2? issuer = null)
    {
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName(hostName);
        return Create(hostName, names.Build(), issuer);
    }

    /// <summary>One that may sign others.</summary>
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

        // Windows lets TLS use a key only if it came in a container.
        return X509CertificateLoader.LoadPkcs12(signed.Export(X509ContentType.Pkcs12), password: null, X509KeyStorageFlags.Exportable);
    }
}
