namespace Zelkor.ZelkorLib.Services;

/// <summary>One HTTP request, sent when its response is asked for; a network failure comes back as a response too.</summary>
public interface IRequest
{
    Task<Response> GetResponseAsync();

    Task<Response<T>> GetResponseAsync<T>(IProtocolSerializer serializer);
}

/// <summary>A request without a body.</summary>
public interface IGetRequest : IRequest;

/// <summary>A request whose body is written before its response is asked for.</summary>
public interface IPostRequest<in T> : IRequest
{
    Task WriteBodyAsync(T bodyObject);
}
