using System.Net;
using Zelkor.ZelkorLib.Services.Exceptions;

namespace Zelkor.ZelkorLib.Services;

/// <summary>Sends web requests. Every response with a status from 400 on is an error.</summary>
public abstract class Client(IProtocolSerializer serializer)
{
    /// <summary>
    /// The number of automatic retries. There are none, because callers retry failed requests within their own time limits.
    /// </summary>
    public const int RETRIES = 0;

    private readonly IProtocolSerializer serializer = serializer ?? throw new ArgumentNullException(nameof(serializer));

    public Task<string> GetStringAsync(IGetRequest getRequest) => SendWithRetriesAsync(() => ReadStringAsync(getRequest));

    public Task<Stream> GetStreamAsync(IGetRequest getRequest) => SendWithRetriesAsync(() => ReadStreamAsync(getRequest));

    public Task<T> GetAsync<T>(IGetRequest getRequest) => SendWithRetriesAsync(() => ReadObjectAsync<T>(getRequest));

    public Task<string> GetStringAsync<TBody>(IPostRequest<TBody> postRequest, TBody body) => PostAsync(postRequest, body, ReadStringAsync);

    public Task<Stream> GetStreamAsync<TBody>(IPostRequest<TBody> postRequest, TBody body) => PostAsync(postRequest, body, ReadStreamAsync);

    public Task<TResult> GetAsync<TBody, TResult>(IPostRequest<TBody> postRequest, TBody body) =>
        PostAsync(postRequest, body, ReadObjectAsync<TResult>);

    /// <summary>Downloads a file from the backend's list. The returned stream is at its start.</summary>
    /// <exception cref="ConnectionException">The size or digest of the downloaded file differs from the list.</exception>
    public async Task<Stream> DownloadAsync(File file, CancellationToken token = default)
    {
        Stream content = await SendWithRetriesAsync(() => ReadStreamAsync(new GetRequest(file.Url!, token))).ConfigureAwait(false);
        return file.Matches(content) ? content : throw new ConnectionException($"{file.Filename} differs from its listed size or MD5");
    }

    protected abstract void LogInfo(string message);

    protected abstract void LogError(string message);

    protected static async Task<T> SendWithRetriesAsync<T>(Func<Task<T>> sendMethod)
    {
        ArgumentNullException.ThrowIfNull(sendMethod);
        try
        {
            return await sendMethod().ConfigureAwait(false);
        }
        catch (Exception error) when (error is InvalidRequestException or InvalidResponseException)
        {
            throw new FatalConnectionException(error);
        }
    }

    protected async Task HandleResponseException(IResponse response)
    {
        if (response.Exception is not { } failure) return;
        if (!response.IsReceived) throw failure;

        HttpStatusCode status = response.StatusCode;
        string text = status switch
        {
            HttpStatusCode.ServiceUnavailable => $"Remote server return {status}",
            HttpStatusCode.GatewayTimeout => "Library not responding",
            HttpStatusCode.BadRequest => await response.ReadBodyStringAsync().ConfigureAwait(false),
            _ => $"Status code: {status} Message: {await response.ReadBodyStringAsync().ConfigureAwait(false)}",
        };
        LogError(text);
        throw status is HttpStatusCode.ServiceUnavailable or HttpStatusCode.GatewayTimeout
            ? new ConnectionException(text, failure)
            : new InvalidResponseException(response, text);
    }

    private Task<TResult> PostAsync<TBody, TResult>(IPostRequest<TBody> request, TBody body, Func<IRequest, Task<TResult>> read) =>
        SendWithRetriesAsync(async () =>
        {
            await request.WriteBodyAsync(body).ConfigureAwait(false);
            return await read(request).ConfigureAwait(false);
        });

    private Task<string> ReadStringAsync(IRequest request) =>
        ReadAsync(request.GetResponseAsync(), response => response.ReadBodyStringAsync());

    private Task<Stream> ReadStreamAsync(IRequest request)
    {
        (request as Request)?.RequestUncompressedBody();
        return ReadAsync(request.GetResponseAsync(), response => response.ReadBodyStreamAsync());
    }

    private Task<T> ReadObjectAsync<T>(IRequest request) =>
        ReadAsync(request.GetResponseAsync<T>(serializer), response => response.ReadBodyAsync());

    private async Task<T> ReadAsync<TResponse, T>(Task<TResponse> sent, Func<TResponse, Task<T>> read) where TResponse : IResponse
    {
        TResponse response = await sent.ConfigureAwait(false);
        await HandleResponseException(response).ConfigureAwait(false);
        return await read(response).ConfigureAwait(false);
    }
}
