namespace Zelkor.ZelkorLib.Services;

/// <summary>An HTTP request, which <c>GetResponseAsync</c> sends. If the network fails, the response contains the error.</summary>
public interface IRequest
{
    Task<Response> GetResponseAsync();

    Task<Response<T>> GetResponseAsync<T>(IProtocolSerializer serializer);
}

/// <summary>A request without a body.</summary>
public interface IGetRequest : IRequest;

/// <summary>A request with a body. Write the body before you request the response.</summary>
public interface IPostRequest<in T> : IRequest
{
    Task WriteBodyAsync(T bodyObject);
}
