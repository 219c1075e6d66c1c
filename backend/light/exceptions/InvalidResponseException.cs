namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>Thrown for most error statuses, and if the body is missing, was already read or has an unsupported encoding.</summary>
public class InvalidResponseException(IResponse response, string detail)
    : Exception($"Response (uri:{response.Uri}) not valid: \r\n{detail}")
{
    public IResponse Response { get; } = response;
}
