using System.Globalization;
using System.Text;
using Cinderlot.Host.Accounts;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Microsoft.AspNetCore.Http;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Service;
using Endpoint = Zelkor.ZelkorLib.Service.Endpoint;

namespace Cinderlot.Host.Web;

/// <summary>
/// Handles all web requests. Clients get the address of the host and the game files, and browsers get the terms of use and the privacy
/// policy.
/// </summary>
internal sealed class WebApi(HostSettings settings, Project project, ClientFiles files, int rpcPort, TimeProvider time)
{
    private const string Region = "local";

    private readonly Version[] current = [.. HostSettings.Split(settings.ClientVersions).Select(Version.Parse)];
    private readonly Version[] obsolete = [.. HostSettings.Split(settings.ObsoleteClientVersions).Select(Version.Parse)];

    public Task AnswerAsync(HttpContext context)
    {
        Answer answer = Route(context.Request);
        context.Response.StatusCode = answer.Status;
        context.Response.ContentType = answer.ContentType;
        context.Response.ContentLength = answer.Body.Length;
        return context.Response.Body.WriteAsync(answer.Body, context.RequestAborted).AsTask();
    }

    private static Version? ReadVersion(HttpRequest request) =>
        request.Query["version"] is [{ } text]
        && text.All(letter => letter == '.' || char.IsAsciiDigit(letter))
        && Version.TryParse(text, out Version? version)
            ? version
            : null;

    private Answer Route(HttpRequest request)
    {
        string path = request.Path.Value ?? "";
        if (!HttpMethods.IsGet(request.Method)) return Answer.Refusal(StatusCodes.Status405MethodNotAllowed, "Only GET is served");
        if (files.Find(path) is { } file) return Answer.Bytes(file.Content);
        if (LegalPages.Find(path) is { } paper) return new Answer(StatusCodes.Status200OK, "text/html; charset=utf-8", paper);
        if (path is not ("/api4/endpoints" or "/api4/files")) return Answer.Refusal(StatusCodes.Status404NotFound, "No such address");
        if (!IsOurProject(request.Headers)) return Answer.Refusal(StatusCodes.Status403Forbidden, "Wrong project credentials");

        return (path, request.Query["mode"].ToString(), ReadVersion(request)) switch
        {
            ("/api4/endpoints", _, { } version) => Endpoints(version),
            ("/api4/files", "all", _) or ("/api4/files", "version", not null) => Answer.Message(files.List(BaseAddress(request))),
            _ => Answer.Refusal(StatusCodes.Status400BadRequest, "The version or the mode is missing or malformed"),
        };
    }

    private bool IsOurProject(IHeaderDictionary headers) =>
        long.TryParse(headers[WebLayer.ProjectIdHeader], CultureInfo.InvariantCulture, out long id)
        && project.Accepts(new Credentials(id, headers[WebLayer.ProjectTokenHeader]));

    // Returns the public address of the web API, with which all web addresses for clients begin. It does not use the Host header, because
    // the client controls that header.
    private string BaseAddress(HttpRequest request) =>
        settings.PublicWebAddress ?? $"{request.Scheme}://{settings.ClientIp}:{request.HttpContext.Connection.LocalPort}";

    private Answer Endpoints(Version version)
    {
        // If the client's version is not supported, the response has status 404, and the client asks the player to update the game.
        if (current.Length > 0 && !current.Contains(version) && !obsolete.Contains(version))
            return Answer.Refusal(StatusCodes.Status404NotFound, $"Version {version} is not served");

        // Clients use their own clock. If it is slow, they would try to log in during a maintenance, or wait although it is over.
        DateTimeOffset now = time.GetUtcNow();
        return Answer.Message(new EndpointsHolder
        {
            Obsolete = obsolete.Contains(version),
            MaintenanceSince = settings.MaintenanceSince <= now ? null : settings.MaintenanceSince?.ToTimestamp(),
            MaintenanceUntil = settings.MaintenanceUntil < now ? null : settings.MaintenanceUntil?.ToTimestamp(),
            Endpoints = { [Region] = new Endpoint { Region = Region, NodeIp4 = settings.ClientIp, BackendPort = rpcPort } },
        });
    }

    private readonly record struct Answer(int Status, string ContentType, ReadOnlyMemory<byte> Body)
    {
        public static Answer Bytes(ReadOnlyMemory<byte> body) => new(StatusCodes.Status200OK, "application/octet-stream", body);

        public static Answer Message(IMessage message) => Bytes(message.ToByteArray());

        public static Answer Refusal(int status, string reason) => new(status, "text/plain; charset=utf-8", Encoding.UTF8.GetBytes(reason));
    }
}
