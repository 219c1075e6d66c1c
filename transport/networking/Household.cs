using System.Net;

namespace Tarnel.Networking;

/// <summary>Tells clients apart where each has a right to so much and no more.</summary>
public static class Household
{
    private const int SharedBytes = 8;

    /// <summary>The address, or with IPv6 the network of a connection, in which whoever has one has billions of addresses.</summary>
    public static IPAddress Of(EndPoint? client)
    {
        if ((client as IPEndPoint)?.Address is not { } address) return IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();

        byte[] bytes = address.GetAddressBytes();
        if (bytes.Length > SharedBytes) bytes.AsSpan(SharedBytes).Clear();
        return new IPAddress(bytes);
    }
}
