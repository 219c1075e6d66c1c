using System.Net;

namespace Zelkor.ZelkorLib.Services;

/// <summary>The response to a request, or the error if there was none. The body can be read only once.</summary>
public interface IResponse
{
    string Uri { get; }

    bool IsReceived { get; }

    /// <summary>The error if there was no response or if its status is 400 or higher. Otherwise null.</summary>
    HttpRequestException? Exception { get; }

    HttpStatusCode StatusCode { get; }

    Task<string> ReadBodyStringAsync();

    /// <summary>Returns the received bytes without decompressing them. The stream is seekable and at its end.</summary>
    Task<Stream> ReadBodyStreamAsync();
}

/// <summary>A response whose body contains an encoded object.</summary>
public interface IResponse<T> : IResponse
{
    Task<T> ReadBodyAsync();
}
