namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>A response is a refusal or cannot be read.</summary>
public class InvalidResponseException(IResponse response, string detail)
    : Exception($"Response (uri:{response.Uri}) not valid: \r\n{detail}")
{
    public IResponse Response { get; } = response;
}
