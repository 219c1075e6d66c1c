using System.Net;

namespace Tarnel.Networking;

/// <summary>Determines the part of an address by which rate limits and quotas identify a client.</summary>
/// <remarks>For IPv6 this is the first half (/64), because a client usually has all addresses that begin with it.</remarks>
public static class ClientSubnet
{
    private const int SharedBytes = 8;

    public static IPAddress Of(EndPoint? client) => client is IPEndPoint { Address: var address } ? Of(address) : IPAddress.None;

    /// <returns>The part of the address that identifies the client, or the unchanged text if it is not an address.</returns>
    public static string Of(string address) => IPAddress.TryParse(address, out IPAddress? parsed) ? Of(parsed).ToString() : address;

    private static IPAddress Of(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();

        byte[] bytes = address.GetAddressBytes();
        if (bytes.Length > SharedBytes) bytes.AsSpan(SharedBytes).Clear();
        return new IPAddress(bytes);
    }
}
