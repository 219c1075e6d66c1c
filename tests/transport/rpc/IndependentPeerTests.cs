using System.Diagnostics;
using System.Security.Cryptography.X509Certificates;
using Cinderlot.Tests.Support;
using Tarnel.Rpc;
using Tarnel.Rpc.Net.Tcp;
using Tarnel.Rpc.Payload;
using Tarnel.Tests.Schemas;

namespace Tarnel.Tests;

/// <summary>
/// Tests the library against the Python peer in tests/peer. The peer runs in another process and shares no code with the library.
/// </summary>
public sealed class IndependentPeerTests : IDisposable
{
    private const int BackendKey = int.MinValue;

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private Process? python;

    public static TheoryData<Chain> Chains { get; } = [Chain.Plain, Chain.Compressed, Chain.Aes128, Chain.Aes256, Chain.InsideTls];

    private string CertificatePath => Path.Combine(folder.FullName, "certificate.pem");
    private string KeyPath => Path.Combine(folder.FullName, "key.pem");

    [PythonTheory("cryptography"), MemberData(nameof(Chains))]
    public async Task An_independent_Python_client_can_call_our_server(Chain chain)
    {
        using var rig = new TcpRig(chain);
        Process client = Start("echo.py", chain, ["--port", $"{rig.Endpoint.Port}"], tlsFiles: [CertificatePath]);

        Assert.Equal("", await client.StandardError.ReadToEndAsync());
        Assert.Equal("done", await client.StandardOutput.ReadLineAsync());
    }

    [PythonTheory("cryptography"), MemberData(nameof(Chains))]
    public async Task Our_client_can_call_an_independent_Python_server(Chain chain)
    {
        using var rig = new TcpRig(chain);
        Process server = Start("host.py", chain, [], tlsFiles: [CertificatePath, KeyPath]);
        string ready = await server.StandardOutput.ReadLineAsync() ?? throw new IOException(await server.StandardError.ReadToEndAsync());

        RpcTcpClient client = rig.NewClient();
        await client.OpenConnectionAsync("localhost", int.Parse(ready.Split(' ')[1]));
        await client.StartSessionWithAuth(new ProtoHandshakeRequest { ProtocolVersion = 18, ProjectCredentials = new() { Id = 1 } });
        var session = (TestSession)client.Session!;

        var registration = new ProtoRegisterRequest { Nickname = "anna", SourceCampaign = new string('c', 5000) };
        var account = await session.ExecuteAsync<object, ProtoRegisterResponse>(BackendKey, registration);
        var login = new ProtoSessionStartRequest { Credentials = account.Credentials };
        Assert.True((await session.ExecuteAsync<object, ProtoSessionStartResponse>(BackendKey, login)).Success);
        Assert.True((await session.ExecuteAsync<PlayerInitData>("GetInitializePlayerData")).NewPlayer);

        await session.Send("ApplyPromocode", "nothing", SendingOptions.Default);
        await Eventually.True(() => session.Notes.Contains(new ApplyPromocodeResponse { ApplyingStatus = 2 }));
        var error = await Assert.ThrowsAsync<RemotingException>(() => session.ExecuteAsync("RenamePlayer", "a b"));
        Assert.Equal("System.ArgumentException", error.InnerExceptionType);
    }

    public void Dispose()
    {
        python?.Kill();
        python?.Dispose();
        folder.Delete(recursive: true);
    }

    private Process Start(string script, Chain chain, string[] ports, string[] tlsFiles)
    {
        File.WriteAllText(CertificatePath, Certificates.Localhost.ExportCertificatePem());
        File.WriteAllText(KeyPath, Certificates.Localhost.GetECDsaPrivateKey()!.ExportPkcs8PrivateKeyPem());
        string[] link = chain switch
        {
            Chain.Aes128 => [],
            Chain.Aes256 => ["--bits", "256"],
            Chain.InsideTls => ["--tls", .. tlsFiles],
            _ => ["--plain"],
        };

        return python = PeerProgram.Start(script, ["--modulus", Convert.ToHexString(Bytes.Modulus), .. ports, .. link]);
    }
}
