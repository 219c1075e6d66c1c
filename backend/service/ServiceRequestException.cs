namespace Zelkor.ZelkorLib.Service;

/// <summary>Thrown if a request to the web API failed.</summary>
public class ServiceRequestException(ServiceRequestException.ExceptionErrCode errorCode, string message, Exception? innerException)
    : Exception(message, innerException)
{
    public enum ExceptionErrCode
    {
        /// <summary>The backend does not support the requested version of the game.</summary>
        AssemblyNotFound = 0,
        ServerError = 1,
        ConnectionError = 2,
    }

    public ExceptionErrCode ErrorCode { get; } = errorCode;
}
