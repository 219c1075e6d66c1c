namespace Zelkor.ZelkorLib.Services;

/// <summary>A GET request without the project's credentials.</summary>
public class GetRequest(string requestUriString, CancellationToken token = default) : Request(requestUriString, token), IGetRequest;
