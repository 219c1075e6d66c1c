using System.Net;

namespace Zelkor.ZelkorLib.Services;

/// <summary>The answer to a request, or the failure that came in its place; the body can be read once.</summary>
public interface IResponse
{
    string Uri { get; }

    bool IsReceived { get; }

    /// <summary>Set when no answer came, and for every status from 400 on.</summary>
    HttpRequestException? Exception { get; }

    HttpStatusCode StatusCode { get; }

    Task<string> ReadBodyStringAsync();

    /// <summary>The bytes as they were received, in a seekable stream that stands at its end.</summary>
    Task<Stream> ReadBodyStreamAsync();
}

/// <summary>A response whose body is an encoded object.</summary>
public interface IResponse<T> : IResponse
{
    Task<T> ReadBodyAsync();
}
