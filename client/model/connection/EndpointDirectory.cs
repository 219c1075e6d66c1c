/*
 * Turns the answer of the web API into endpoints that have an address, or into an exception that
 * tells why the player cannot connect. GetEndpointsAsync answers at once for a local host.
 * Otherwise RequestAsync fetches the list with retries, and an empty list or a running maintenance
 * ends the call before missing addresses are filled in. ReadAnnouncements evaluates a list for
 * news only: an obsolete version or a maintenance that has not ended.
 */
using System.Net;
using System.Net.Sockets;
using Brassfold.Common.Model.Settings;
using Zelkor.ZelkorLib.Service;

namespace Brassfold.Common.Model.Connection;

/// <summary>Requests the list of servers for this version of the game from the web API, and checks whether they are available.</summary>
public sealed class EndpointDirectory(ClientSettings settings, ZelkorLightSettings build, TimeProvider clock)
{
    private const int GET_ENDPOINTS_RETRIES = 4;
    /// <summary>
    /// In milliseconds, counted from the first attempt over all attempts together, not for each
    /// one.
    /// </summary>
    private const int GET_ENDPOINTS_TIMEOUT = 12000;

    private DateTime Now => clock.GetUtcNow().UtcDateTime;

    public async Task<EndpointsHolder> GetEndpointsAsync()
    {
        if (settings.LocalHost)
        {
            var local = new Endpoint { Region = "localhost", NodeIp4 = "127.0.0.1", BackendPort = settings.Port };
            return new EndpointsHolder { Endpoints = { [local.Region] = local } };
        }

        EndpointsHolder list = await RequestAsync();
        Log.Info(list.ToString());
        if (list.Endpoints.Count == 0) throw new ServerDownException(build.Version);
        // A missing start becomes the default DateTime, so such a maintenance counts as already
        // running until its end. The end itself still belongs to the window, the start does not.
        if (MaintenanceOf(list) is { } window && window.Until >= Now && window.Since < Now)
            throw new ServerMaintenanceException(window.Since, window.Until);

        // If the address of a server is empty, the host name of the web API is resolved instead. Remote hosts send an address only if the
        // operator has set one.
        foreach (Endpoint unnamed in list.Endpoints.Values.Where(endpoint => endpoint.NodeIp4 == ""))
            unnamed.NodeIp4 = $"{(await Dns.GetHostAddressesAsync(settings.WebAddress.IdnHost, AddressFamily.InterNetwork))[0]}";
        return list;
    }

    public ConnectionInfo ReadAnnouncements(EndpointsHolder list)
    {
        // An obsolete list hides the maintenance, so the result announces one or the other, not
        // both.
        MaintenanceInfo? upcoming = !list.Obsolete && MaintenanceOf(list) is { } window && window.Until > Now ? window : null;
        if (list.Obsolete) Log.Info("New version available");
        if (upcoming is not null) Log.Info("Maintenance scheduled");
        return new ConnectionInfo(list.Obsolete, upcoming);
    }

    private static MaintenanceInfo? MaintenanceOf(EndpointsHolder list) =>
        list.MaintenanceUntil is { } until ? new(list.MaintenanceSince?.ToDateTime() ?? default, until.ToDateTime()) : null;

    private async Task<EndpointsHolder> RequestAsync()
    {
        try
        {
            return await WebRetries.RequestWithRerties(
                version => build.CreateService().GetEndpointsAsync(version),
                build.Version, GET_ENDPOINTS_RETRIES, GET_ENDPOINTS_TIMEOUT, clock);
        }
        catch (ServiceRequestException failure)
        {
            // Reached only after the retries are used up, as WebRetries repeats after this error
            // code too. Exceptions of other types pass through unchanged.
            throw failure.ErrorCode == ServiceRequestException.ExceptionErrCode.AssemblyNotFound
                ? new VersionNotFoundException(build.Version)
                : new ConnectionLostException(failure);
        }
    }
}
