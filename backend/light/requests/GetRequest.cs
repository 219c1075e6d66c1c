namespace Zelkor.ZelkorLib.Services;

/// <summary>A plain GET that tells nothing about the project.</summary>
public class GetRequest(string requestUriString, CancellationToken token = default) : Request(requestUriString, token), IGetRequest;
