namespace Zelkor.ZelkorLib.Services;

/// <summary>A response whose body is text.</summary>
public class StringResponse : Response, IResponse<string>
{
    public StringResponse(HttpResponseMessage response, CancellationToken token)
        : base(response, token)
    {
    }

    public StringResponse(HttpRequestException exception)
        : base(exception)
    {
    }

    public Task<string> ReadBodyAsync() => ReadBodyStringAsync();
}
