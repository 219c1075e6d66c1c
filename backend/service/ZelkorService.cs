using System.Net;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data;
using static Zelkor.ZelkorLib.Service.ServiceRequestException;

namespace Zelkor.ZelkorLib.Service;

/// <summary>Requests the addresses of the backend's servers and the list of its data files from the web API.</summary>
public class ZelkorService(Credentials projectCredentials)
{
    private static readonly TimeSpan RequestTimeout = TimeSpan.FromSeconds(10);

    public bool KeepAlive { get; set; } = true;

    public bool UseCompression { get; set; } = true;

    public bool SslEnabled { get; set; } = true;

    /// <summary>The host name of the web API, with its port if it is not the default one.</summary>
    public string Domain { get; set; } = "127.0.0.1:8001";

    public string Api { get; set; } = "api4";

    public Credentials ProjectCredentials { get; set; } = projectCredentials;

    public Task<EndpointsHolder> GetEndpointsAsync(Version assemblyVersion, CancellationToken cancellationToken = default) =>
        Request<EndpointsHolder>(cancellationToken, "endpoints", $"version={assemblyVersion}");

    public Task<StorageFileHolder> GetFilesByVersionAsync(Version version, CancellationToken cancellationToken = default) =>
        Request<StorageFileHolder>(cancellationToken, "files", "mode=version", $"version={version}");

    public Task<StorageFileHolder> GetFilesAllAsync(CancellationToken cancellationToken = default) =>
        Request<StorageFileHolder>(cancellationToken, "files", "mode=all");

    public string BuildUri(string method, params string[]? queryParams)
    {
        string address = $"{(SslEnabled ? "https" : "http")}://{Domain}/{Api}/{method}";
        return queryParams is { Length: > 0 } ? $"{address}?{string.Join('&', queryParams)}" : address;
    }

    public async Task<T> Request<T>(CancellationToken cancellationToken, string method, params string[] queryParams)
        where T : IMessage, new()
    {
        using HttpResponseMessage response = await SendAsync(BuildUri(method, queryParams), cancellationToken).ConfigureAwait(false);
        string encoding = WebLayer.ContentEncoding(response);
        Stream received = response.Content.ReadAsStream(CancellationToken.None);
        using Stream body = encoding == WebLayer.Gzip ? WebLayer.Decompress(received) : received;

        if (WebLayer.StatusError(response) is { } failure)
        {
            var code = response.StatusCode == HttpStatusCode.NotFound ? ExceptionErrCode.AssemblyNotFound : ExceptionErrCode.ServerError;
            using var text = new StreamReader(body);
            throw new ServiceRequestException(code, text.ReadToEnd(), failure);
        }

        if (encoding is not ("" or "identity" or WebLayer.Gzip))
            throw new InvalidOperationException($"Wrong content-encoding: {encoding}");

        var message = new T();
        message.MergeFrom(body);
        return message;
    }

    private async Task<HttpResponseMessage> SendAsync(string address, CancellationToken cancellationToken)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, address);
        WebLayer.Sign(request, ProjectCredentials);
        request.Headers.Add(WebLayer.BinaryHeader, "true");
        if (UseCompression) request.Headers.AcceptEncoding.ParseAdd(WebLayer.Gzip);
        request.Headers.ConnectionClose = !KeepAlive;

        try
        {
            return await WebLayer.SendAsync(request, RequestTimeout, cancellationToken).ConfigureAwait(false);
        }
        catch (HttpRequestException failure)
        {
            throw new ServiceRequestException(ExceptionErrCode.ConnectionError, failure.Message, failure);
        }
    }
}
