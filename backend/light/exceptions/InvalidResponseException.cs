namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>Thrown if the server rejected the request or its response cannot be read.</summary>
public class InvalidResponseException(IResponse response, string detail)
    : Exception($"Response (uri:{response.Uri}) not valid: \r\n{detail}")
{
    public IResponse Response { get; } = response;
}
