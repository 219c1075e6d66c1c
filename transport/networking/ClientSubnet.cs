using System.Net;

namespace Tarnel.Networking;

/// <summary>The part of an address by which rate limits and quotas tell clients apart.</summary>
/// <remarks>With IPv6 that is the first half (/64): whoever has one address there has billions that begin alike.</remarks>
public static class ClientSubnet
{
    private const int SharedBytes = 8;

    public static IPAddress Of(EndPoint? client) => client is IPEndPoint { Address: var address } ? Of(address) : IPAddress.None;

    /// <returns>What is no address comes back as it is.</returns>
    public static string Of(string address) => IPAddress.TryParse(address, out IPAddress? parsed) ? Of(parsed).ToString() : address;

    private static IPAddress Of(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();

        byte[] bytes = address.GetAddressBytes();
        if (bytes.Length > SharedBytes) bytes.AsSpan(SharedBytes).Clear();
        return new IPAddress(bytes);
    }
}
