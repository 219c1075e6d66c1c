namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>Thrown if a request could not be built or sent.</summary>
public class InvalidRequestException(Request request, string detail) : Exception($"Request (uri:{request.Uri}) not valid: \r\n{detail}")
{
    public Request Request { get; } = request;
}
