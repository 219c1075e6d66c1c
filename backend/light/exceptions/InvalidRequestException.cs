namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>Thrown if a request is invalid or was already sent.</summary>
public class InvalidRequestException(Request request, string detail) : Exception($"Request (uri:{request.Uri}) not valid: \r\n{detail}")
{
    public Request Request { get; } = request;
}
