using Zelkor.ZelkorLib.Service;
using Zelkor.ZelkorLib.Services.Exceptions;

namespace Zelkor.ZelkorLib.Services;

/// <summary>A request to the backend with the project's credentials.</summary>
public abstract class ZelkorRequest : Request
{
    public const string PROJECT_ID_HEADER_NAME = WebLayer.ProjectIdHeader;
    public const string PROJECT_TOKEN_HEADER_NAME = WebLayer.ProjectTokenHeader;

    private readonly ClientConfiguration configuration;

    protected ZelkorRequest(string requestUriString, ClientConfiguration configuration)
        : base(requestUriString)
    {
        this.configuration = configuration ?? throw new ArgumentNullException(nameof(ClientConfiguration));
        Timeout = TimeSpan.FromMilliseconds(configuration.ConnectTimeout);
        Inner.Content = new ByteArrayContent([]);
        try
        {
            WebLayer.Sign(Inner, configuration.ProjectCredentials);
        }
        catch (ArgumentException error)
        {
            throw new InvalidRequestException(this, error.Message);
        }
    }

    /// <summary>Sends the request. Unlike the base method, this returns a response that writes to the configured log.</summary>
    public new Task<ZelkorResponse<T>> GetResponseAsync<T>(IProtocolSerializer serializer) =>
        SendAsync(response => new ZelkorResponse<T>(response, configuration, serializer, Token), failure => new ZelkorResponse<T>(failure));
}

/// <summary>A GET request to the backend with the project's credentials.</summary>
public class ZelkorGetRequest(string requestUriString, ClientConfiguration configuration)
    : ZelkorRequest(requestUriString, configuration), IGetRequest;
